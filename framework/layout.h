// Arithmetic that all layouts share.
#pragma once

#include <cmath>

namespace pavrek {

// Whole pixels. Sums and thirds of floats miss a whole number by a hair, which must not cost a pixel.
inline float wholeBelow(float v) { return std::floor(v + 0.01f); }
inline float wholeAbove(float v) { return std::ceil(v - 0.01f); }

// Where something lies that leaves `room` free: at the beginning, at the end, or else in the middle.
inline float alignedAt(float room, int align, int beginning, int end) {
  return align & end ? room : align & beginning ? 0 : room / 2;
}

}  // namespace pavrek
