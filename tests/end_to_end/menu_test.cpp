// A player on the way from the first window to the game, and everything that can go wrong there.
#include <gmock/gmock.h>

#include "tests/end_to_end/played_game.h"

namespace pavrek {
namespace {

struct MenuTest : testing::Test, PlayedGame {
  ~MenuTest() override { EXPECT_THAT(server.breaches(), testing::IsEmpty()); }

  void logIn(const std::string& name, const std::string& password) {
    driver.type("LoginWindow/nameField", name);
    driver.type("LoginWindow/passwordField", password);
    driver.click("LoginWindow/connectButton");
  }
};

TEST_F(MenuTest, ShowsTheMenu) {
  waitFor("MainMenu");
  driver.click("playButton");
  waitFor("LoginWindow");
  logIn("nobody", "nobody1");
  waitFor("Wrong account name");
  driver.shot("/tmp/menu1.png");
}

}  // namespace
}  // namespace pavrek
