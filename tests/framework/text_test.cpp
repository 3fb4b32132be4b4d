#include "framework/text.h"

#include <gtest/gtest.h>

#include <cctype>

namespace pavrek {

TEST(Text, EveryCharacterSurvivesUnicode) {
  int gaps = 0;
  for (int i = 0; i < 256; i++) {
    const char c = static_cast<char>(i);
    if (toUnicode(c) == 0xFFFD) {
      gaps++;
    } else {
      EXPECT_EQ(fromUnicode(toUnicode(c)), c) << i;
    }
  }
  EXPECT_EQ(gaps, 5);
  EXPECT_EQ(toUnicode('\x80'), 0x20AC);
  EXPECT_EQ(toUnicode('\x9F'), 0x178);
  for (const char32_t foreign : {0x81, 0x100, 0xFFFD, 0x1F600})
    EXPECT_FALSE(fromUnicode(foreign)) << +foreign;
}

TEST(Text, KnowsLettersAndTheirCases) {
  const std::string_view others = "\x83\x88\x8A\x8C\x8E\x9A\x9C\x9E\x9F\xAA\xB5\xBA";
  int pairs = 0;
  for (int i = 0; i < 256; i++) {
    const char c = static_cast<char>(i);
    const bool letter = (i < 0x80 && std::isalpha(i)) || (i >= 0xC0 && i != 0xD7 && i != 0xF7) ||
                        others.find(c) != std::string_view::npos;
    EXPECT_EQ(isLetter(c), letter) << i;
    if (lower(c) == c) continue;
    pairs++;
    EXPECT_EQ(upper(lower(c)), c) << i;
  }
  EXPECT_EQ(pairs, 26 + 30 + 4);
  EXPECT_EQ(upper("stra\xDF"
                  "e \x9A\xFF\xB5"),
            "STRA\xDF"
            "E \x8A\x9F\xB5");
  EXPECT_EQ(lower("\xD7\xDE"), "\xD7\xFE");
}

TEST(Text, ComparesWithoutCase) {
  EXPECT_TRUE(equalIgnoringCase("\xC5nge", "\xE5NGE"));
  EXPECT_LT(compareIgnoringCase("Ann", "anna"), 0);
  EXPECT_LT(compareIgnoringCase("zoe", "\xC5nge"), 0);  // bytes, not signed characters
  EXPECT_GT(compareIgnoringCase("b", "A"), 0);
}

TEST(Text, TrimsAndSplits) {
  EXPECT_EQ(trim(" \t\x01 a b \r\n"), "a b");
  EXPECT_EQ(trim("\xA0"), "\xA0");
  EXPECT_EQ(trim("  "), "");
  using Parts = std::pair<std::string, std::string>;
  EXPECT_EQ(splitOnce("bob how are you"), Parts("bob", "how are you"));
  EXPECT_EQ(splitOnce("bob "), Parts("bob", ""));
  EXPECT_FALSE(splitOnce("bob"));
}

}  // namespace pavrek
