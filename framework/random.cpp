#include "framework/random.h"

#include <random>

namespace pavrek {

namespace {

std::mt19937_64& generator() {
  static std::mt19937_64 generator(std::random_device{}());
  return generator;
}

}  // namespace

int randomInt(int lowest, int highest) {
  return lowest < highest ? std::uniform_int_distribution(lowest, highest)(generator()) : lowest;
}
float randomFloat() { return static_cast<float>(generator()() >> 40) / (1 << 24); }
void seedRandom(uint64_t seed) { generator().seed(seed); }

}  // namespace pavrek
