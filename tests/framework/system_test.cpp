#include "framework/system.h"

#include <gtest/gtest.h>

#include <chrono>

namespace pavrek {

#ifndef _WIN32

ProcessResult shell(const std::string& line, int milliseconds = 60'000) {
  return runProcess({"sh", "-c", line}, milliseconds).value_or(ProcessResult{-1, "none"});
}

TEST(RunProcess, GivesStatusAndAllOutput) {
  const ProcessResult result = shell("echo out; echo error >&2; exit 3");
  EXPECT_EQ(result.status, 3);
  EXPECT_EQ(result.output, "out\nerror\n");
  EXPECT_EQ(shell("head -c 1000000 /dev/zero").output.size(), 1'000'000);
  EXPECT_EQ(shell("cat").output, "");  // nothing to read there
  EXPECT_EQ(runProcess({"echo", "a  b; $HOME"})->output, "a  b; $HOME\n");
  EXPECT_FALSE(runProcess({"no-such-program"}));
}

TEST(RunProcess, EndsWhatTakesTooLong) {
  const auto start = std::chrono::steady_clock::now();
  EXPECT_EQ(shell("sleep 30; echo late", 100).output, "none");
  EXPECT_EQ(shell("exec >&- 2>&-; sleep 30", 100).output, "none");
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(25));
}

#endif

TEST(System, KnowsWhereTheProgramIs) {
  EXPECT_EQ(programFolder().path().filename(), "tests");
  EXPECT_FALSE(hostName().empty());
}

}  // namespace pavrek
