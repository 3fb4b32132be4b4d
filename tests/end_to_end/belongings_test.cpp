// What the player carries and wears, by mouse: the server's account, the client's and what is seen stay the
// same.
#include <gmock/gmock.h>

#include "client/ui/hud/inventory_panel.h"
#include "client/ui/windows/paperdoll_window.h"
#include "sandbox/server/families/belongings.h"
#include "tests/end_to_end/entered_game.h"

namespace pavrek {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;

struct BelongingsTest : testing::Test, EnteredGame {
  enum Id { GOLD = 1, SWORD = 9 };
  InventoryPanel& panel = *hud().sidePanelHost->inventoryPanel;

  BelongingsTest() { driver.click("inventoryButton"); }
  ~BelongingsTest() override { EXPECT_THAT(server.breaches(), IsEmpty()); }

  using Account = std::map<int, std::int64_t>;
  Account onServer() {
    Account account;
    for (const auto& [id, amount] : character().items) account[id] += amount;
    return account;
  }
  Account inClient() {
    Account account;
    for (const auto& [id, entry] : state().inventory.entries()) account[id] = entry.amount;
    return account;
  }
  std::set<int> onGrid() const {
    std::set<int> seen;
    for (const ActorPtr& cell : panel.grid->children()) {
      const bool isNew = seen.insert(dynamic_cast<ItemCell&>(*cell).itemId).second;
      EXPECT_TRUE(isNew);
    }
    return seen;
  }
  std::set<int> withPlace() {
    std::set<int> ids;
    for (const auto& [id, entry] : state().inventory.entries()) {
      if (entry.slot >= 0) ids.insert(id);
    }
    return ids;
  }
  void untilAllAgree() {
    const auto agree = [this] {
      const Weight weight = sandbox::weightOf(server.game.world, character());
      return onServer() == inClient() && onGrid() == withPlace() &&
             panel.weightLabel->text() == TextUtil::format("%s / %s", *weight.current, *weight.max);
    };
    until(agree);
  }
  int worn(EquipmentSlot slot) { return state().equipment.itemIn(slot); }
  std::string lastLine() { return chatLines(ChatTab::SYS).back(); }
};

TEST_F(BelongingsTest, ASwordIsWornTakenOffDroppedPickedUpAndJunked) {
  untilAllAgree();
  see("inventory");
  driver.click("paperdollButton");
  waitFor("PaperdollWindow");
  see("paperdoll_empty");

  driver.drag("InventoryGrid/item9", "PaperdollWindow/weapon");
  until([&] { return worn(EquipmentSlot::WEAPON) == SWORD; });
  untilAllAgree();
  EXPECT_TRUE(driver.shows("indicators"));
  driver.hover("PaperdollWindow/weapon");
  see("paperdoll_armed");
  driver.drag("PaperdollWindow/weapon", "InventoryGrid");
  until([&] { return worn(EquipmentSlot::WEAPON) == 0; });
  untilAllAgree();
  driver.click("PaperdollWindow/okButton");

  driver.click("InventoryGrid/item9", 0, 2);
  until([&] { return worn(EquipmentSlot::WEAPON) == SWORD; });
  driver.click("paperdollButton");
  waitFor("PaperdollWindow");
  driver.click("PaperdollWindow/weapon", 1);
  until([&] { return worn(EquipmentSlot::WEAPON) == 0; });
  driver.click("PaperdollWindow/okButton");

  driver.drag("InventoryGrid/item9", "dropButton");
  until([&] { return !state().inventory.carries(SWORD); });
  untilAllAgree();
  EXPECT_THAT(lastLine(), HasSubstr("You dropped 1 Short Sword"));
  see("dropped");
  const Actor& onGround = driver.find("Item" + std::to_string(state().entities.items().begin()->first));
  const Vec2 place = onGround.toStage({tileWidth / 2, tileHeight / 2});
  driver.clickAt(place.x, place.y);
  until([&] { return state().inventory.carries(SWORD); });
  untilAllAgree();
  driver.drag("InventoryGrid/item9", "junkButton");
  until([&] { return !state().inventory.carries(SWORD); });
  untilAllAgree();
}

}  // namespace
}  // namespace pavrek
