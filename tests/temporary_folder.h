// A unique path for a folder, even when other tests run at the same time. The folder is deleted afterwards.
#pragma once
#include <filesystem>
#include <random>
#include <string>

namespace pavrek {

struct TemporaryFolder {
  const std::filesystem::path path =
      std::filesystem::temp_directory_path() / ("pavrek_test_" + std::to_string(std::random_device()()));
  TemporaryFolder() = default;
  TemporaryFolder(const TemporaryFolder&) = delete;
  TemporaryFolder& operator=(const TemporaryFolder&) = delete;
  ~TemporaryFolder() { std::filesystem::remove_all(path); }
};

}  // namespace pavrek
