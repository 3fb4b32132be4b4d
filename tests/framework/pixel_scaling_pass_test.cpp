#include <gtest/gtest.h>

#include "framework/game_stage.h"
#include "tests/framework/test_window.h"

namespace pavrek {
namespace {

TEST(PixelScalingPass, ShowsEveryPixelOfTheFrameInFull) {
  Batch& batch = testWindow().batch();
  Pixmap noise(640, 480, false);
  for (int i = 0; i < 640 * 480; i++)
    noise.drawPixel(i % 640, i / 640, static_cast<uint32_t>(i) * 2654435761u | 255);
  const TextureRegion picture = {.texture = std::make_shared<Texture>(noise), .area = {0, 0, 640, 480}};
  PixelScalingPass pass(640, 480);
  int drawn = 0;
  pass.setDrawCallback([&] {
    drawn++;
    batch.begin(640, 480);
    batch.setColour({});
    batch.draw(picture, 0, 0);
    batch.end();
  });

  for (int scale : {1, 2}) {
    FrameBuffer window(640 * scale, 480 * scale);
    pass.render(batch, &window);
    const Pixmap shown = window.read();
    int wrong = 0;
    for (int y = 0; y < shown.height(); y++)
      for (int x = 0; x < shown.width(); x++) wrong += shown.pixel(x, y) != noise.pixel(x / scale, y / scale);
    EXPECT_EQ(wrong, 0) << "at " << scale << " window pixels for each";
  }
  EXPECT_EQ(drawn, 1);  // nothing marked it dirty
}

}  // namespace
}  // namespace pavrek
