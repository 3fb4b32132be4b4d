// In the map as a player: walking, doors, warps, chairs, others, and the way out.
#include <gmock/gmock.h>

#include "protocol/packets/client/movement.h"
#include "tests/end_to_end/entered_game.h"

namespace pavrek {
namespace {

using enum Direction;

struct MapTest : testing::Test, EnteredGame {
  ~MapTest() override { EXPECT_THAT(server.breaches(), testing::IsEmpty()); }
};

TEST_F(MapTest, AKeyMovesTheOwnCharacterInTheVeryNextStep) {
  press(DOWN);
  driver.step();
  EXPECT_GT(own().drawnAt().y, 20);
  EXPECT_EQ(own().pose(), Pose::WALK_1);
  driver.step();
  EXPECT_EQ(character().place.y, 21);
  release(DOWN);
}

}  // namespace
}  // namespace pavrek
