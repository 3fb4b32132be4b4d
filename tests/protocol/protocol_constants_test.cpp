#include "protocol/data/protocol_constants.h"

#include <gtest/gtest.h>

namespace pavrek::protocol {

TEST(ProtocolConstants, FormulasGiveTheAgreedValues) {
  EXPECT_EQ(challengeAnswer(0), 7);
  EXPECT_EQ(challengeAnswer(1000), 3007);
  EXPECT_EQ(challengeAnswer(123456), 370375);
  EXPECT_EQ(initSequenceStart(10, 20), 40);
  EXPECT_EQ(pingSequenceStart(1000, 50), 1100);
}

}  // namespace pavrek::protocol
