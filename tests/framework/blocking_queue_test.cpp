#include "framework/blocking_queue.h"

#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <future>
#include <thread>
#include <vector>

namespace pavrek {

TEST(BlockingQueue, KeepsOrderAndItsLimit) {
  BlockingQueue<int> queue(4);
  std::atomic<int> pushed = 0;
  const auto writer = std::async(std::launch::async, [&] {
    for (int i = 0; i < 1000; i++) {
      queue.push(i);
      pushed = i + 1;
    }
  });
  for (int i = 0; i < 1000; i++) {
    EXPECT_LE(pushed, i + 4);
    EXPECT_EQ(queue.take(), i);
  }
  EXPECT_FALSE(queue.poll());
}

TEST(BlockingQueue, ClosingWakesBothSidesAndDeliversNothingMore) {
  BlockingQueue<int> full(1), empty;
  full.push(1);
  {
    const auto writer = std::async(std::launch::async, [&] { full.push(2); });
    const auto reader = std::async(std::launch::async, [&] { EXPECT_FALSE(empty.take()); });
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    full.close();
    empty.close();
  }
  full.push(3);
  EXPECT_FALSE(full.poll());
  EXPECT_FALSE(full.take());
}

}  // namespace pavrek
