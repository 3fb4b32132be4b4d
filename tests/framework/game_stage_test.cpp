#include "framework/game_stage.h"

#include <gtest/gtest.h>

namespace pavrek {
namespace {

TEST(GameStage, ActsInWholeStepsAndKeepsTheRest) {
  Batch batch;
  PixelScalingPass pass(640, 480);
  GameStage stage(batch, pass);
  struct Counter : Actor {
    void act(float seconds) override { acts.push_back(seconds); }
    std::vector<float> acts;
  };
  const auto counter = make<Counter>();
  stage.root()->addActor(counter);
  stage.act(0.02f);
  EXPECT_TRUE(counter->acts.empty());
  stage.act(0.02f);
  stage.act(0.1f);  // with the 0.01 kept
  stage.act(0.02f);
  EXPECT_EQ(counter->acts, (std::vector<float>{0.03f, 3 * 0.03f, 0.03f}));
}

TEST(GameStage, FindsItsPointUnderTheMouseWhateverTheWindowsSize) {
  Batch batch;
  PixelScalingPass pass(640, 480);
  GameStage stage(batch, pass);
  pass.resize(1280, 960);
  pass.resize(0, 960);  // minimised: the last good size stays
  EXPECT_EQ(stage.windowToStage(1279, 959), (Vec2{639.5f, 0.5f}));
  EXPECT_EQ(stage.windowToStage(0, 0), (Vec2{0, 480}));
  EXPECT_EQ(stage.windowToStage(1280, 10), std::nullopt);
  EXPECT_EQ(stage.windowToStage(10, 960), std::nullopt);
  EXPECT_EQ(stage.windowToStage(-1, 10), std::nullopt);
}

}  // namespace
}  // namespace pavrek
