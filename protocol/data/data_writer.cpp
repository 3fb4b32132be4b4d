#include "protocol/data/data_writer.h"

#include <stdexcept>
#include <string>

#include "protocol/data/number_codec.h"
#include "protocol/data/protocol_charset.h"

namespace pavrek::protocol {

namespace {

void checkRange(std::int64_t value, std::int64_t largest) {
  if (value >= 0 && value <= largest) return;
  throw std::invalid_argument("Value " + std::to_string(static_cast<std::uint32_t>(value)) +
                              " exceeds maximum of " + std::to_string(largest) + ".");
}

}  // namespace

void DataWriter::byte(std::int64_t value) {
  checkRange(value, 255);
  out.push_back(static_cast<std::uint8_t>(value));
}

void DataWriter::number(std::int64_t value, int width) {
  checkRange(value, NumberCodec::largest[width]);
  const auto digits = NumberCodec::encodeNumber(value);
  out.insert(out.end(), digits.begin(), digits.begin() + width);
}

void DataWriter::text(std::string_view text) {
  for (const char c : text) {
    const char written = sanitise && c == '\xFF' ? 'y' : c == undefinedCharacter ? '?' : c;
    out.push_back(static_cast<std::uint8_t>(written));
  }
}

}  // namespace pavrek::protocol
