// The loop of every *_fuzz program: NAME [SECONDS [FIRST_NUMBER]]. The program fails when a round throws an
// exception or a sanitizer reports an error.
#pragma once
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <iostream>
#include <random>

namespace pavrek {

// One round for each number, which seeds its random choices. A round may depend on those before it: to repeat
// a failure, start from the same first number.
template <class Round> void fuzz(int argc, char** argv, const Round& play) {
  using namespace std::chrono;
  const auto end = steady_clock::now() + seconds(argc > 1 ? std::atoi(argv[1]) : 3);
  const unsigned first = argc > 2 ? static_cast<unsigned>(std::atoll(argv[2])) : std::random_device()();
  std::cout << "First number: " << first << std::endl;
#ifndef _WIN32
  // Hides the errors that are provoked on purpose; the sanitizers' reports still show.
  stderr = std::fopen("/dev/null", "w");
#endif
  unsigned number = first;
  for (; steady_clock::now() < end; number++) {
    try {
      play(number);
    } catch (const std::exception& error) {
      std::cout << "Round " << number << ": " << error.what() << std::endl;
      std::exit(1);
    }
  }
  std::cout << number - first << " rounds" << std::endl;
}

}  // namespace pavrek
