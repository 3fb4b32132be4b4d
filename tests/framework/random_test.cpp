#include "framework/random.h"

#include <gtest/gtest.h>

#include <set>

namespace pavrek {

TEST(Random, ReachesBothEndsAndRepeatsWithASeed) {
  const auto draw = [] {
    seedRandom(7);
    std::vector<int> numbers(200);
    for (int& number : numbers) number = randomInt(-1, 3);
    return numbers;
  };
  const auto numbers = draw();
  EXPECT_EQ(std::set<int>(numbers.begin(), numbers.end()), (std::set<int>{-1, 0, 1, 2, 3}));
  EXPECT_EQ(draw(), numbers);
  EXPECT_EQ(randomOf(std::vector<int>{}), nullptr);
  for (int i = 0; i < 1000; i++) EXPECT_LT(randomFloat(), 1);
}

}  // namespace pavrek
