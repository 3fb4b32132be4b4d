// Lets a test set the frame clock.
#pragma once
#include "framework/clock.h"

namespace pavrek {

struct FrameTime : TimeSource {
  int64_t now = 1'000'000'000;
  FrameTime() { FrameClock::read(*this); }
  void set(int64_t nanos) {
    now = nanos;
    FrameClock::read(*this);
  }
  void pass(int milliseconds) {  // in short frames; set() is a single one, however long
    for (; milliseconds > 1000; milliseconds -= 1000) set(now + 1'000'000'000);
    set(now + milliseconds * int64_t{1'000'000});
  }
  int64_t nanos() override { return now; }
  int64_t millis() override { return 1'700'000'000'000 + now / 1'000'000; }
};

}  // namespace pavrek
