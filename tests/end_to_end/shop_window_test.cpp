// Buying, selling and having things made, in the real game.
#include <gmock/gmock.h>

#include "sandbox/server/people.h"
#include "tests/end_to_end/entered_game.h"

namespace pavrek {
namespace {

using testing::Contains;
using testing::IsEmpty;

struct ShopWindowTest : testing::Test, EnteredGame {
  enum Item { GOLD = 1, POTION, SOUP = 4, ALE = 26 };

  void SetUp() override {
    constexpr int merchant = 4;
    visit(merchant);
    waitFor("ShopDialog/The Corner Stall");
  }
  ~ShopWindowTest() override { EXPECT_THAT(server.breaches(), IsEmpty()); }

  void answer(const std::string& box, const std::string& question) {
    EXPECT_EQ(driver.text(box + "/messageLabel"), question);
    driver.click(box + "/okButton");
  }
  // On both sides of the line.
  void expectCarried(int item, std::int64_t amount) {
    until([&] { return state().inventory.getAmount(item) == amount; });
    EXPECT_EQ(sandbox::amountOf(character().items, item), amount);
    EXPECT_EQ(state().player.weight.current, sandbox::weightOf(server.game.world, character()).current);
  }
};

TEST_F(ShopWindowTest, APlayerBuysAndSells) {
  see("shop");
  driver.click("ShopDialog/Buy items");
  see("shop_buy");
  driver.hover("ShopDialog/Red Potion");
  EXPECT_EQ(driver.text("StatusBar/label"), "[ Information ] Red Potion");
  driver.click("ShopDialog/Red Potion");
  driver.key(Key::BACKSPACE);
  driver.type("3");
  see("shop_amount");
  driver.click("AmountDialog/okButton");
  see("shop_question");
  answer("MessageBox", "Buy 3 Red Potion for 90 Gold?");
  expectCarried(POTION, 8);
  expectCarried(GOLD, 60'000 - 90);
  EXPECT_THAT(chatLines(ChatTab::SYS), Contains("You bought 3 Red Potion"));
  driver.drag("ShopDialog/slider", "ShopDialog/down");
  driver.click("ShopDialog/Straw Hat");
  see("shop_sold_out");
  driver.click("MessageBox/okButton");

  driver.click("ShopDialog/backButton");
  driver.click("ShopDialog/Sell items");
  see("shop_sell");
  driver.click("ShopDialog/Red Potion");
  driver.type("9");  // 19 are more than there are
  driver.click("AmountDialog/okButton");
  answer("MessageBox", "Sell 8 Red Potion for 80 Gold?");
  expectCarried(POTION, 0);
  EXPECT_FALSE(driver.shows("ShopDialog/Red Potion"));
}

TEST_F(ShopWindowTest, AnEntryWithoutItemsSaysSo) {
  for (const auto& [id, entry] : std::map(state().inventory.entries())) state().inventory.set(id, 0);
  driver.click("ShopDialog/Sell items");
  driver.click("MessageBox/okButton");
  EXPECT_TRUE(driver.shows("ShopDialog/Sell items"));
}

TEST_F(ShopWindowTest, WhoBringsTheIngredientsHasThingsMade) {
  driver.click("ShopDialog/Craft items");
  see("shop_craft");
  driver.click("ShopDialog/Great Hammer");
  see("shop_ingredients_missing");
  answer("LargeMessageBox", "You lack some of the ingredients:\n\n+ 1 Iron Bar\n+ 2 Heirloom Locket");
  const std::int64_t soups = state().inventory.getAmount(SOUP), ales = state().inventory.getAmount(ALE);
  driver.click("ShopDialog/Dark Ale");
  answer("LargeMessageBox", "Do you want to put these together?\n\n+ 1 Soup");
  expectCarried(ALE, ales + 1);
  expectCarried(SOUP, soups - 1);
}

}  // namespace
}  // namespace pavrek
