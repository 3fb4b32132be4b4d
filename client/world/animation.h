// Something that goes on for a while in equal frames, once or several times.
#pragma once
#include <limits>

#include "framework/base.h"

namespace pavrek {

struct Animation {
  static constexpr float frameSeconds = 0.12f;
  static constexpr int endless = std::numeric_limits<int>::max();

  int frames = 1;  // of one play
  int plays = 1;
  Callback<void()> onBegin = {};
  Callback<void(const Animation&)> onStep = {};  // at the beginning too
  Callback<void()> onEnd = {};                   // for the owner to call: step() does not
  float elapsed = 0;                             // seconds of this play
  int played = 0;

  void begin();
  void step(float seconds);
  bool isFinished() const { return played >= plays; }
  float progress() const;  // of this play, 0 to 1
  int frame() const;       // from 0

private:
  float duration() const { return static_cast<float>(frames) * frameSeconds; }
};

}  // namespace pavrek
