// Numbers that client, server and the generator of the game data must agree on, apart from those in the
// declarations of packets and files.
#pragma once
#include <array>
#include <cstdint>

namespace pavrek::protocol {

constexpr int handshakeChar = 1;  // the constant char inside INIT_INIT
constexpr int sequenceCycle = 8;  // the counter added to the sequence start runs from 0 to 7

constexpr int initSequenceStart(int first, int second) { return 2 * first + second; }
constexpr int pingSequenceStart(int first, int second) { return (first + 2 * second) % 64000; }
constexpr int challengeAnswer(int challenge) {
  return static_cast<int>((3 * std::int64_t{challenge} + 7) % 16194277);
}

constexpr int dataFileMultiple = 5;  // scrambles the text data files

// Encoded texts of the map files: names and signs.
constexpr int encodedLow = 0x20, encodedWidth = 95, encodedBase = 0x9E, encodedThreshold = 0x50;
constexpr std::array<int, 2> encodedOffsets = {47, -48};

}  // namespace pavrek::protocol
