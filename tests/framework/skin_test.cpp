#include "framework/skin.h"

#include <gmock/gmock.h>

namespace pavrek {
namespace {

auto fails(const std::string& message) { return testing::ThrowsMessage<std::exception>(message); }

TEST(Skin, SaysWhatIsMissing) {
  const Skin skin;
  EXPECT_THAT([&] { skin.newDrawable("x", {}); }, fails("No picture is called x"));
  EXPECT_THAT([&] { skin.font("x"); }, fails("No font is called x"));
}

TEST(Skin, ReferencesToAPictureShowItsReplacement) {
  Skin skin;
  skin.add(TextureRegion{.area = {1, 2, 30, 40}}, "piece");
  const TextureRegion& piece = skin.region("piece");
  skin.add(TextureRegion{.area = {1, 2, 50, 60}}, "piece");
  EXPECT_EQ(piece.width(), 50);
}

}  // namespace
}  // namespace pavrek
