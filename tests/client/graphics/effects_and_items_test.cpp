#include <gmock/gmock.h>

#include "client/graphics/effect_sprites.h"
#include "client/graphics/item_graphics.h"
#include "tests/client/graphics/libraries_test.h"
#include "tests/framework/test_window.h"

namespace pavrek {

using EffectSpritesTest = LibrariesTest;
using ItemGraphicsTest = LibrariesTest;

TEST_F(EffectSpritesTest, EachLayerHasItsRowOfFrames) {
  put(GraphicsFile::EFFECTS,
      {{146, plain(40, 10, red)}, {147, plain(40, 10, blue)}, {148, plain(40, 10, green)}});
  const Pixmap sheet = composeEffectSheet(libraries, 16);  // behind and in front
  EXPECT_EQ(sheet.height(), 20);
  EXPECT_EQ(sheet.pixel(0, 0), 0xff0000ffu);
  EXPECT_EQ(sheet.pixel(0, 10), 0x00ff00ffu);

  testWindow();
  const EffectSpriteSet effect(sheet, effectMetadata(16));
  ASSERT_EQ(effect.layers.size(), 2u);
  EXPECT_EQ(effect.layers[0].drawLayer, DrawLayer::EFFECT_BACKGROUND);
  EXPECT_EQ(effect.layers[1].drawLayer, DrawLayer::EFFECT_FOREGROUND);
  ASSERT_EQ(effect.layers[1].frames.size(), 4u);
  EXPECT_EQ(effect.layers[1].frames[3].area, (Rect{30, 10, 10, 10}));
}

TEST_F(EffectSpritesTest, AnEffectWithoutPicturesHasOneEmptyFrame) {
  testWindow();
  const auto effect = loadEffectSprites(libraries, 40)();
  EXPECT_EQ(&effect->metadata, &effectMetadata(1));
  ASSERT_EQ(effect->layers.size(), 3u);
  for (const auto& layer : effect->layers) {
    ASSERT_EQ(layer.frames.size(), 1u);
    EXPECT_FALSE(layer.frames[0].texture);
  }
}

TEST_F(ItemGraphicsTest, IconAndGroundPictureShareATexture) {
  put(GraphicsFile::ITEMS, {{109, plain(20, 12)}, {110, plain(32, 30)}});
  testWindow();
  const auto item = loadItemGraphics(libraries, 5)();
  EXPECT_EQ(item->iconRegion.area, (Rect{0, 0, 32, 30}));
  EXPECT_EQ(item->groundRegion.area, (Rect{32, 0, 20, 12}));
}

TEST_F(ItemGraphicsTest, MoreGoldIsALargerHeap) {
  auto gold = blank<PubItemRecord>();
  gold.graphicId = 7;
  EXPECT_EQ(groundGraphic(gold, 100'000), 7);
  gold.type = ItemType::CURRENCY;
  const std::pair<int64_t, int> heaps[] = {
      {0, 135},     {1, 135},      {2, 136},      {99, 136},      {100, 137},
      {9'999, 137}, {10'000, 138}, {99'999, 138}, {100'000, 139}, {5'000'000'000, 139}};
  for (const auto& [amount, graphic] : heaps) EXPECT_EQ(groundGraphic(gold, amount), graphic) << amount;
}

}  // namespace pavrek
