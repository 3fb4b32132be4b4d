#include "framework/text.h"

#include <algorithm>
#include <array>
#include <cstdint>

namespace pavrek {

namespace {

constexpr char32_t unknown = 0xFFFD;

// 0x80 to 0x9F; every other byte is the Unicode character of the same number.
constexpr std::array<char32_t, 32> upperControls = {
    0x20AC, unknown, 0x201A,  0x0192, 0x201E,  0x2026,  0x2020, 0x2021,  0x02C6, 0x2030, 0x0160,
    0x2039, 0x0152,  unknown, 0x017D, unknown, unknown, 0x2018, 0x2019,  0x201C, 0x201D, 0x2022,
    0x2013, 0x2014,  0x02DC,  0x2122, 0x0161,  0x203A,  0x0153, unknown, 0x017E, 0x0178};

constexpr uint8_t byteOf(char c) { return static_cast<uint8_t>(c); }

// Letters that have two cases: the capitals and what has to be added to get the small ones.
struct Capitals {
  uint8_t first, last, toSmall;
};
constexpr std::array<Capitals, 7> capitals = {{{'A', 'Z', 0x20},
                                               {0xC0, 0xD6, 0x20},
                                               {0xD8, 0xDE, 0x20},
                                               {0x8A, 0x8A, 0x10},
                                               {0x8C, 0x8C, 0x10},
                                               {0x8E, 0x8E, 0x10},
                                               {0x9F, 0x9F, 0x60}}};
constexpr std::string_view lettersOfOneCase = "\x83\x88\xAA\xB5\xBA\xDF";

template <class F> std::string each(std::string_view text, F change) {
  std::string result(text);
  std::ranges::transform(result, result.begin(), change);
  return result;
}

}  // namespace

bool isLetter(char c) {
  return upper(c) != c || lower(c) != c || lettersOfOneCase.find(c) != std::string_view::npos;
}
bool isDigit(char c) { return c >= '0' && c <= '9'; }

char upper(char c) {
  for (const auto& [first, last, toSmall] : capitals) {
    if (byteOf(c) >= first + toSmall && byteOf(c) <= last + toSmall)
      return static_cast<char>(byteOf(c) - toSmall);
  }
  return c;
}
char lower(char c) {
  for (const auto& [first, last, toSmall] : capitals) {
    if (byteOf(c) >= first && byteOf(c) <= last) return static_cast<char>(byteOf(c) + toSmall);
  }
  return c;
}
std::string upper(std::string_view text) {
  return each(text, [](char c) { return upper(c); });
}
std::string lower(std::string_view text) {
  return each(text, [](char c) { return lower(c); });
}

std::string trim(std::string_view text) {
  const auto isBlank = [](char c) { return byteOf(c) <= 0x20; };
  while (!text.empty() && isBlank(text.front())) text.remove_prefix(1);
  while (!text.empty() && isBlank(text.back())) text.remove_suffix(1);
  return std::string(text);
}

bool equalIgnoringCase(std::string_view a, std::string_view b) { return compareIgnoringCase(a, b) == 0; }
int compareIgnoringCase(std::string_view a, std::string_view b) { return lower(a).compare(lower(b)); }

std::optional<std::pair<std::string, std::string>> splitOnce(std::string_view text) {
  const size_t blank = text.find(' ');
  if (blank == std::string_view::npos) return {};
  return std::pair(std::string(text.substr(0, blank)), std::string(text.substr(blank + 1)));
}

char32_t toUnicode(char c) {
  const uint8_t byte = byteOf(c);
  return byte >= 0x80 && byte < 0xA0 ? upperControls[byte - 0x80] : byte;
}
std::optional<char> fromUnicode(char32_t character) {
  if (character < 0x80 || (character >= 0xA0 && character <= 0xFF)) return static_cast<char>(character);
  const auto* found = std::ranges::find(upperControls, character);
  if (character == unknown || found == upperControls.end()) return {};
  return static_cast<char>(0x80 + (found - upperControls.begin()));
}

}  // namespace pavrek
