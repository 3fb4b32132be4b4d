// Everybody is painted from the front, facing DOWN, and from behind, facing LEFT. The other two directions
// show these pictures mirrored.
#pragma once
#include "protocol/packets/records.h"

namespace pavrek {

constexpr bool isFromBehind(protocol::Direction direction) {
  return direction == protocol::Direction::LEFT || direction == protocol::Direction::UP;
}
constexpr bool isMirrored(protocol::Direction direction) {
  return direction == protocol::Direction::RIGHT || direction == protocol::Direction::UP;
}

}  // namespace pavrek
