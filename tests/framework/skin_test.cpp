#include "framework/skin.h"

#include <gmock/gmock.h>

namespace pavrek {
namespace {

auto fails(const std::string& message) { return testing::ThrowsMessage<std::exception>(message); }

TEST(Skin, SaysWhatIsMissing) {
  Skin skin;
  skin.add(SliderStyle{}, "x");
  EXPECT_THAT([&] { skin.get<LabelStyle>("x"); }, fails("No LabelStyle registered with name: x"));
  EXPECT_THAT([&] { skin.region("x"); }, fails("No TextureRegion or Texture registered with name: x"));
  EXPECT_THAT([&] { skin.newDrawable("x", {}); },
              fails("No Drawable, NinePatch, TextureRegion, Texture, or Sprite registered with name: x"));
}

TEST(Skin, ReferencesToAStyleShowItsReplacement) {
  Skin skin;
  skin.add(LabelStyle{.colour = {1, 0, 0}});
  const auto& style = skin.get<LabelStyle>();
  skin.add(LabelStyle{.colour = {0, 1, 0}});
  Skin moved = std::move(skin);
  EXPECT_EQ(style.colour, (Colour{0, 1, 0}));
}

TEST(Skin, PrefersADrawableToARegionOfTheSameName) {
  Skin skin;
  skin.add(TextureRegion{.area = {1, 2, 30, 40}}, "piece");
  EXPECT_EQ(skin.region("piece").width(), 30);
  auto bar = std::make_shared<const Drawable>();
  skin.add(DrawablePtr(bar), "piece");
  EXPECT_EQ(skin.drawable("piece"), bar);
}

}  // namespace
}  // namespace pavrek
