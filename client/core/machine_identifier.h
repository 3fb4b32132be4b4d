// What the server tells computers apart by.
#pragma once
#include <string>

namespace pavrek {

struct MachineIdentifier {
  MachineIdentifier();             // asks the system, which may take a moment
  const std::string serialNumber;  // a checksum of it, in decimal; "0" when there is none
  const std::string hostName;
};

}  // namespace pavrek
