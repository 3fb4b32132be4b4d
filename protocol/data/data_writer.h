// Collects the bytes of a packet, a record or a file.
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

namespace pavrek::protocol {

using Bytes = std::vector<std::uint8_t>;

class DataWriter {
public:
  Bytes out;
  bool sanitise = false;  // writes the character 0xFF, which would break a chunk, as a y

  // These two throw std::invalid_argument for a number that is below 0 or too large.
  void byte(std::int64_t value);
  void number(std::int64_t value, int width);
  void text(std::string_view text);
  void breakChunk() { out.push_back(0xFF); }
};

}  // namespace pavrek::protocol
