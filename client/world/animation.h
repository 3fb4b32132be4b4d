// Something that goes on for a while in equal frames, once or several times.
#pragma once
#include <limits>

#include "framework/base.h"

namespace pavrek {

struct Animation {
  static constexpr float frameSeconds = 0.12f;
  static constexpr int endless = std::numeric_limits<int>::max();

  int frames = 1;
  int plays = 1;
  Callback<void()> onBegin = {};
  Callback<void(const Animation&)> onStep = {};  // at the beginning too
  Callback<void()> onEnd = {};                   // also when it is broken off

  float duration() const { return static_cast<float>(frames) * frameSeconds; }
  float progress() const;  // of this play, 0 to 1
  int frame() const;
  bool isFinished() const { return played >= plays; }

  void begin();
  void step(float seconds);

private:
  float elapsed = 0;
  int played = 0;
};

}  // namespace pavrek
