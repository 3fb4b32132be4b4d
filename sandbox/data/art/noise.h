// Noise that gives the same numbers on every run.
#pragma once
#include <cmath>
#include <cstdint>

namespace pavrek::sandbox {

inline std::uint32_t scatter(std::uint32_t a, std::uint32_t b = 0, std::uint32_t c = 0) {
  std::uint32_t h = a * 374761393u + b * 668265263u + c * 2246822519u + 1274126177u;
  h ^= h >> 13;
  h *= 1274126177u;
  h ^= h >> 16;
  h *= 2654435769u;
  return h ^ (h >> 15);
}

inline double noise(std::uint32_t a, std::uint32_t b = 0, std::uint32_t c = 0) {  // 0 to 1
  return scatter(a, b, c) / 4294967296.0;
}

// Soft hills, 0 to 1: `hills` of them along u and v, which repeat with period 1.
inline double softNoise(double u, double v, int hills, std::uint32_t seed) {
  u *= hills;
  v *= hills;
  const int i = static_cast<int>(std::floor(u)), j = static_cast<int>(std::floor(v));
  double f = u - i, g = v - j;
  f = f * f * (3 - 2 * f);
  g = g * g * (3 - 2 * g);
  const auto corner = [&](int a, int b) {
    return noise((a % hills + hills) % hills, (b % hills + hills) % hills, seed);
  };
  return (corner(i, j) * (1 - f) + corner(i + 1, j) * f) * (1 - g) +
         (corner(i, j + 1) * (1 - f) + corner(i + 1, j + 1) * f) * g;
}

}  // namespace pavrek::sandbox
