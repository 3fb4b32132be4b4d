#include "framework/packer.h"

#include <gtest/gtest.h>

#include "tests/framework/test_window.h"

namespace pavrek {
namespace {

TEST(Packer, KeepsEveryPictureWholeAndApart) {
  Packer packer(64, 64);
  for (int i = 1; i <= 40; i++) {  // more than one page can hold
    Pixmap picture(3 + i * 7 % 20, 2 + i * 11 % 17);
    picture.fill({0, 0, picture.width(), picture.height()}, static_cast<uint32_t>(i) << 8 | 255);
    packer.pack(std::to_string(i), picture);
  }
  EXPECT_GT(packer.pages().size(), 1u);
  for (const auto& [name, place] : packer.places()) {
    const Rect a = place.area;
    for (int y = a.y - 1; y <= a.y + a.h; y++)
      for (int x = a.x - 1; x <= a.x + a.w; x++) {
        const bool inside = x >= a.x && y >= a.y && x < a.x + a.w && y < a.y + a.h;
        ASSERT_EQ(packer.pages()[place.page].pixel(x, y), inside ? uint32_t(std::stoi(name)) << 8 | 255 : 0)
            << name;
      }
  }
  EXPECT_THROW(packer.pack("large", Pixmap(63, 1)), std::runtime_error);
}

TEST(Packer, MakesPagesAsLargeAsTheirPicturesNeed) {
  struct Case {
    std::vector<Pixmap> pictures;
    int width, height;
  };
  for (const Case& c :
       {Case{{Pixmap(100, 50), Pixmap(100, 50)}, 128, 128}, Case{{Pixmap(300, 200)}, 512, 256}}) {
    std::map<std::string, Pixmap> named;
    for (const Pixmap& picture : c.pictures) named.emplace(std::to_string(named.size()), picture);
    const Packer packer(named);
    ASSERT_EQ(packer.pages().size(), 1u);
    EXPECT_EQ(packer.pages()[0].width(), c.width);
    EXPECT_EQ(packer.pages()[0].height(), c.height);
  }
}

TEST(Atlas, FindsPicturesAndNinePatchesByName) {
  testWindow();
  Pixmap frame(23, 23);
  frame.drawLine(5, 0, 18, 0, 255);
  frame.drawLine(0, 5, 0, 17, 255);
  Packer packer(64, 64);
  packer.pack("FRAME.9", frame);
  packer.pack("DOT", Pixmap(1, 1));
  const Atlas atlas(packer);
  const TextureRegion* found = atlas.find("FRAME");
  ASSERT_TRUE(found);
  EXPECT_EQ(found->width(), 21);
  EXPECT_EQ(found->splits, (Sides{.top = 4, .left = 4, .bottom = 4, .right = 3}));
  EXPECT_FALSE(atlas.find("DOT")->splits);
  EXPECT_FALSE(atlas.find("FRAME.9"));
}

}  // namespace
}  // namespace pavrek
