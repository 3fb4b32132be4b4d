#include "framework/utf8.h"

#include <bit>
#include <cstdint>

#include "framework/text.h"

namespace pavrek {

std::string toUtf8(std::string_view text) {
  std::string result;
  for (char c : text) {
    const char32_t code = toUnicode(c);  // at most three bytes
    if (code < 0x80) {
      result += static_cast<char>(code);
      continue;
    }
    if (code < 0x800) {
      result += static_cast<char>(0xc0 | code >> 6);
    } else {
      result += static_cast<char>(0xe0 | code >> 12);
      result += static_cast<char>(0x80 | (code >> 6 & 0x3f));
    }
    result += static_cast<char>(0x80 | (code & 0x3f));
  }
  return result;
}

std::string fromUtf8(std::string_view text) {
  std::string result;
  for (size_t i = 0; i < text.size();) {
    const auto first = static_cast<uint8_t>(text[i++]);
    const int length = std::countl_one(first);  // 0: a byte of its own, else how many belong together
    char32_t code = length == 0 ? first : first & (0x7f >> length);
    int missing = length - 1;
    for (; missing > 0 && i < text.size() && (text[i] & 0xc0) == 0x80; missing--)
      code = code << 6 | (text[i++] & 0x3f);
    if (length == 1 || length > 4 || missing > 0) continue;
    if (const auto c = fromUnicode(code)) result += *c;
  }
  return result;
}

}  // namespace pavrek
