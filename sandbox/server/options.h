// What the local server can be started with.
#pragma once
#include <string>

namespace pavrek::sandbox {

struct Options {
  int port = 8078;        // 0: any free one
  std::string save = {};  // the file described in saving.h; empty: nothing is saved
  bool plain = false;     // never scrambles
  bool quiet = false;     // no log
  bool live = false;      // played by people: its clock follows the real one, and nothing is kept for tests
};

}  // namespace pavrek::sandbox
