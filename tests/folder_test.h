// For tests that write files.
#pragma once
#include <gtest/gtest.h>

#include <filesystem>
#include <string>

namespace pavrek {

struct FolderTest : testing::Test {
  const std::filesystem::path folder = folderOf(*testing::UnitTest::GetInstance()->current_test_info());
  FolderTest() { std::filesystem::remove_all(folder); }
  ~FolderTest() override { std::filesystem::remove_all(folder); }

private:
  static std::filesystem::path folderOf(const testing::TestInfo& test) {  // its own, gone afterwards
    return std::filesystem::path(testing::TempDir()) /
           (std::string("pavrek_") + test.test_suite_name() + "_" + test.name());
  }
};

}  // namespace pavrek
