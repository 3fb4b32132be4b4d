// Small map files as a server sends them.
#pragma once
#include <string>

#include "protocol/files/data_file.h"
#include "protocol/files/map_file.h"

namespace pavrek {

inline MapFileContent mapFileOf(const std::string& name, int revision = 1) {
  auto map = blank<MapFile>();
  map.rid = {revision, 0};
  map.name = name;
  map.width = map.height = 20;
  return {.content = writeFile(map)};
}

}  // namespace pavrek
