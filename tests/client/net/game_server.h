// The other end of a connection, as far as the tests need one.
#pragma once
#include <chrono>
#include <functional>
#include <string>

#include "framework/net.h"
#include "protocol/data/data_writer.h"

namespace pavrek {

// Repeats a step until the condition holds; false: it took too long.
inline bool until(const std::function<bool()>& holds, const std::function<void()>& step) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
  while (!holds()) {
    if (std::chrono::steady_clock::now() > end) return false;
    step();
  }
  return true;
}

inline std::string frameOf(std::string_view body) {
  const auto length = protocol::NumberCodec::encodeNumber(static_cast<std::int64_t>(body.size()));
  return std::string{static_cast<char>(length[0]), static_cast<char>(length[1])}.append(body);
}

struct GameServer {
  LocalPort port{0};
  int client = -1;       // the last one that came
  std::string received;  // from it

  void step() {
    for (const int id : port.wait(1)) {
      if (id > client) {
        client = id;
        received.clear();
      }
      received += port.read(id);
    }
  }
  void send(std::string_view bytes) { port.write(client, bytes); }
  bool accept() {
    return until([&, before = client] { return client > before; }, [&] { step(); });
  }
};

}  // namespace pavrek
