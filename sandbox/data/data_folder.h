// The whole stand-in data folder.
#pragma once
#include <functional>
#include <string>
#include <vector>

namespace pavrek::sandbox {

struct DataFile {
  std::string name;  // inside the folder
  std::function<std::string()> contents;
};
std::vector<DataFile> dataFiles();

// Makes all files, on all processors; throws what a file threw.
void writeDataFolder(const std::string& folder);

}  // namespace pavrek::sandbox
