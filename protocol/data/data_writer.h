// Collects the bytes of a packet, a record or a file.
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

#include "protocol/data/number_codec.h"
#include "protocol/data/protocol_charset.h"

namespace pavrek::protocol {

using Bytes = std::vector<std::uint8_t>;

// Throws std::invalid_argument.
[[noreturn]] void refuseNumber(std::int64_t value, std::int64_t largest);

class DataWriter {
public:
  Bytes out;
  bool sanitise = false;  // writes the character 0xFF, which would break a chunk, as a y

  void byte(std::int64_t value) {
    if (value < 0 || value > 255) refuseNumber(value, 255);
    out.push_back(static_cast<std::uint8_t>(value));
  }
  void number(std::int64_t value, int width) {
    if (value < 0 || value > NumberCodec::largest[width]) refuseNumber(value, NumberCodec::largest[width]);
    const auto digits = NumberCodec::encodeNumber(value);
    out.insert(out.end(), digits.begin(), digits.begin() + width);
  }
  void text(std::string_view text) {
    for (const char c : text) {
      const char written = sanitise && c == '\xFF' ? 'y' : c == undefinedCharacter ? '?' : c;
      out.push_back(static_cast<std::uint8_t>(written));
    }
  }
  void breakChunk() { out.push_back(0xFF); }
};

}  // namespace pavrek::protocol
