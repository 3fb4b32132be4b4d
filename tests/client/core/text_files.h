// Writes text data files as the game has them.
#pragma once
#include <filesystem>
#include <initializer_list>
#include <string>

#include "client/core/text_util.h"
#include "framework/files.h"
#include "protocol/data/byte_scrambler.h"
#include "protocol/data/protocol_constants.h"

namespace pavrek {

inline std::string scrambled(std::string text) {
  protocol::ByteScrambler::swapMultiples(protocol::bytesIn(text), protocol::dataFileMultiple);
  protocol::ByteScrambler::interleave(protocol::bytesIn(text));
  return text;
}

inline File textFile(const std::filesystem::path& folder, int number) {
  return File(folder / TextUtil::format("data/dat%03d.edf", number));
}

inline void writeTexts(const std::filesystem::path& folder, int number,
                       std::initializer_list<std::string> lines) {
  std::string content;
  for (const std::string& line : lines) content += scrambled(line) + "\r\n";
  textFile(folder, number).writeAll(content);
}

}  // namespace pavrek
