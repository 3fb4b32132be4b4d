#include "client/core/machine_identifier.h"

#include "client/core/text_util.h"
#include "framework/files.h"
#include "tests/folder_test.h"

namespace pavrek {

#ifdef __linux__
struct MachineIdentifierTest : FolderTest {
  const std::string path = getenv("PATH");
  ~MachineIdentifierTest() override { setenv("PATH", path.c_str(), 1); }

  std::string serialNumberWhenAsked(const std::string& answer) const {
    const File command(folder / "lsblk");
    command.writeAll("#!/bin/sh\n" + answer);
    std::filesystem::permissions(command.path(), std::filesystem::perms::owner_all);
    setenv("PATH", (folder.string() + ":" + path).c_str(), 1);
    return MachineIdentifier().serialNumber;
  }
};

TEST_F(MachineIdentifierTest, IsAChecksumOfTheFirstSerialNumberOrOfAnotherSource) {
  EXPECT_EQ(serialNumberWhenAsked("printf 'SERIAL\\n\\nAB_12-34\\nCD\\n'"), TextUtil::crc32Decimal("AB_12"));
  const std::string other = serialNumberWhenAsked("exit 1");
  EXPECT_FALSE(other.empty());
  EXPECT_EQ(serialNumberWhenAsked("echo SERIAL"), other);
  EXPECT_EQ(serialNumberWhenAsked("echo SERIAL AB; exit 1"), other);
}
#endif

}  // namespace pavrek
