#include "protocol/data/data_writer.h"

#include <stdexcept>
#include <string>

namespace pavrek::protocol {

void refuseNumber(std::int64_t value, std::int64_t largest) {
  throw std::invalid_argument("Value " + std::to_string(static_cast<std::uint32_t>(value)) +
                              " exceeds maximum of " + std::to_string(largest) + ".");
}

}  // namespace pavrek::protocol
