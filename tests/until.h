// For tests that wait for another thread or a socket.
#pragma once
#include <chrono>
#include <functional>

namespace pavrek {

// Repeats a step until the condition holds; false: it took too long.
inline bool until(const std::function<bool()>& holds, const std::function<void()>& step) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
  while (!holds()) {
    if (std::chrono::steady_clock::now() > end) return false;
    step();
  }
  return true;
}

}  // namespace pavrek
