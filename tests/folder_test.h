// For tests that write files.
#pragma once
#include <gtest/gtest.h>

#include "tests/temporary_folder.h"

namespace pavrek {

class FolderTest : public testing::Test {
  const TemporaryFolder temporary_;

public:
  const std::filesystem::path& folder = temporary_.path;
};

}  // namespace pavrek
