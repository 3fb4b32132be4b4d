#include "client/graphics/npc_sprites.h"

#include <gmock/gmock.h>

#include "tests/client/graphics/libraries_test.h"
#include "tests/framework/test_window.h"

namespace pavrek {

using NpcSpritesTest = LibrariesTest;

TEST_F(NpcSpritesTest, TheSheetHoldsAllPictures) {
  std::map<int, sandbox::Picture> pictures;  // of graphic 2, each with its own colour
  for (int i = 0; i < 18; i++) pictures[141 + i] = plain(4, 6, 0xff000001u + i);
  put(GraphicsFile::NPCS, pictures);

  const Pixmap sheet = composeNpcSheet(libraries, 2);
  EXPECT_EQ(sheet.width(), 36);
  EXPECT_EQ(sheet.height(), 12);
  std::vector<int> shown;
  for (int row = 0; row < 2; row++) {
    for (int column = 0; column < 9; column++)
      shown.push_back(static_cast<int>(sheet.pixel(4 * column, 6 * row) >> 8) - 1);
  }
  EXPECT_THAT(shown, testing::ElementsAre(0, 1, 4, 5, 6, 7, 12, 13, 16, 2, 3, 8, 9, 10, 11, 14, 15, 17));
}

TEST_F(NpcSpritesTest, FramesAreMirroredForTheOtherTwoDirections) {
  testWindow();
  const NpcSpriteSet hen(Pixmap(36, 12), npcMetadata(1)), golem(Pixmap(36, 12), npcMetadata(22));
  struct Case {
    const NpcSpriteSet& set;
    Direction direction;
    Pose pose;
    Rect area;
    bool isMirrored;
  };
  for (const Case& c : {Case{hen, Direction::DOWN, Pose::WALK_1, {8, 0, 4, 6}, false},
                        {hen, Direction::RIGHT, Pose::WALK_1, {8, 0, 4, 6}, true},
                        {hen, Direction::LEFT, Pose::CAST, {32, 6, 4, 6}, false},
                        {hen, Direction::UP, Pose::STAND_2, {0, 6, 4, 6}, true},
                        {golem, Direction::UP, Pose::STAND_2, {4, 6, 4, 6}, true}}) {
    const TextureRegion region = c.set.getFrame(c.direction, c.pose);
    EXPECT_EQ(region.area, c.area);
    EXPECT_EQ(region.flipX, c.isMirrored);
  }
  EXPECT_FALSE(hen.getFrame(Direction{4}, Pose::CAST).texture);
}

TEST_F(NpcSpritesTest, AMissingNpcIsInvisible) {
  testWindow();
  const auto npc = loadNpcSprites(libraries, 5)();
  EXPECT_EQ(npc->getFrame(Direction::DOWN, Pose::STAND).width(), 1);
  EXPECT_EQ(composeNpcSheet(libraries, 5).pixel(0, 0), 0u);
}

TEST(NpcMetadataTest, UnlistedGraphicsAreLikeTheFirst) {
  for (int graphic : {0, -5, 172}) EXPECT_EQ(&npcMetadata(graphic), &npcMetadata(1));
  const NpcMetadata& ghost = npcMetadata(85);
  EXPECT_TRUE(ghost.translucent && ghost.twoStandFrames && !ghost.onMinimap);
  EXPECT_EQ(npcMetadata(107).height, 138);
  EXPECT_EQ(npcMetadata(135).attackOffsetY, 5);
  EXPECT_TRUE(npcMetadata(171).translucent);
}

}  // namespace pavrek
