// The table of character classes.
// clang-format off
#pragma once
#include "protocol/files/table_file.h"

namespace pavrek::protocol {

struct PubClassRecord {
  static constexpr Letters signature = "ECF";
  Record wire;
  CharCount nameLength; SizedText<Counted> name;
  List<Char, 2> numbers1; List<Short, 6> numbers2;
};
using PubClassFile = PubFile<PubClassRecord>;

}  // namespace pavrek::protocol
