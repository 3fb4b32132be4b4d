// The stand-in game data for programs that measure with it; gone when they end.
#pragma once
#include <filesystem>
#include <random>
#include <string>

#include "client/core/data_files.h"
#include "sandbox/data/data_folder.h"

namespace pavrek {

class StandInData {
  const std::filesystem::path folder =
      std::filesystem::temp_directory_path() / ("pavrek_data_" + std::to_string(std::random_device()()));

public:
  const DataFileResolver files{folder, folder};

  StandInData() { sandbox::writeDataFolder(folder.string()); }
  ~StandInData() { std::filesystem::remove_all(folder); }
  StandInData(const StandInData&) = delete;
  StandInData& operator=(const StandInData&) = delete;
};

}  // namespace pavrek
