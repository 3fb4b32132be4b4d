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
  const std::invalid_argument usage("Usage: pavrek-server [--port N] [--save FILE] [--plain] [--quiet]");
  sandbox::Options options{.live = true};
  for (int i = 1; i < count; i++) {
    const std::string name = arguments[i];
    const std::string value = i + 1 < count ? arguments[i + 1] : "";
    if (name == "--port" && !value.empty() && value.find_first_not_of("0123456789") == std::string::npos) {
      options.port = std::atoi(arguments[++i]);
    } else if (name == "--save" && !value.empty()) {
      options.save = arguments[++i];
    } else if (name == "--plain") {
      options.plain = true;
    } else if (name == "--quiet") {
      options.quiet = true;
    } else {
      throw usage;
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
