// packets.txt shows what the client (>) and the server (<) say, in words and in bytes: action and family,
// then the fields; a client's sequence number, which comes between them, is left out.
#pragma once
#include <filesystem>
#include <fstream>
#include <sstream>
#include <string>
#include <vector>

namespace pavrek::protocol {

inline std::vector<std::string> packetRows() {
  std::ifstream table(std::filesystem::path(__FILE__).replace_filename("packets.txt"));
  std::vector<std::string> rows;
  for (std::string row; std::getline(table, row);) rows.push_back(row);
  return rows;
}

inline std::string bytesOfRow(const std::string& row) {
  std::istringstream text(row.substr(row.rfind('|') + 1));
  std::string bytes;
  for (int byte = 0; text >> std::hex >> byte;) bytes += static_cast<char>(byte);
  return bytes;
}

}  // namespace pavrek::protocol
