// The local server as a program: packets are logged on standard output, lines on standard input are orders,
// and the end of standard input ends it.
#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <iostream>
#include <stdexcept>
#include <string>
#include <thread>

#include "framework/blocking_queue.h"
#include "sandbox/server/server.h"

namespace {

using namespace pavrek;

sandbox::Options optionsFrom(int count, char** arguments) {
  sandbox::Options options{.remember = false};
  for (int i = 1; i < count; i++) {
    const std::string name = arguments[i];
    const auto value = [&] {
      if (++i == count) throw std::invalid_argument(name + " needs a value");
      return std::string(arguments[i]);
    };
    if (name == "--port") {
      options.port = std::stoi(value());
    } else if (name == "--save") {
      options.save = value();
    } else if (name == "--plain") {
      options.plain = true;
    } else if (name == "--quiet") {
      options.quiet = true;
    } else {
      throw std::invalid_argument("Usage: pavrek-server [--port N] [--save FILE] [--plain] [--quiet]");
    }
  }
  return options;
}

volatile std::sig_atomic_t isStopped = 0;

void run(const sandbox::Options& options) {
  using Clock = std::chrono::steady_clock;
  sandbox::Server server(options);
  std::printf("The local server listens on port %d\n", server.port());
  std::fflush(stdout);

  static BlockingQueue<std::string> lines;  // outlives the thread that fills it
  std::thread([] {  // reading cannot be ended from outside, so this thread ends with the program
    for (std::string line; std::getline(std::cin, line);) lines.push(line);
    isStopped = 1;
  })
      .detach();

  auto before = Clock::now();
  while (!isStopped) {
    server.step(10);
    const auto passed = std::chrono::duration_cast<std::chrono::milliseconds>(Clock::now() - before);
    before += passed;
    server.advance(static_cast<int>(passed.count()));
    while (const auto line = lines.poll()) server.order(*line);
    std::fflush(stdout);
  }
}

}  // namespace

int main(int count, char** arguments) {
  for (const int signal : {SIGINT, SIGTERM}) std::signal(signal, [](int) { isStopped = 1; });
  try {
    run(optionsFrom(count, arguments));
  } catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    std::_Exit(1);
  }
  std::_Exit(0);
}
