// For tests that write files.
#pragma once
#include <gtest/gtest.h>

#include <filesystem>
#include <random>
#include <string>

namespace pavrek {

struct FolderTest : testing::Test {
  const std::filesystem::path
      folder =  // its own, also when other tests run at the same time; gone afterwards
      std::filesystem::path(testing::TempDir()) / ("pavrek_test_" + std::to_string(std::random_device()()));
  ~FolderTest() override { std::filesystem::remove_all(folder); }
};

}  // namespace pavrek
