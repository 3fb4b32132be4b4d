// A folder for what a client writes: settings that name the server, later maps and tables.
#pragma once
#include <string>

#include "framework/files.h"
#include "tests/temporary_folder.h"

namespace pavrek {

struct ClientFolder : TemporaryFolder {
  explicit ClientFolder(int port) {
    File(path / "config/application.properties").writeAll("game.port=" + std::to_string(port));
  }
};

}  // namespace pavrek
