// Packets as text for the log: their names, and their fields unless these are secret.
#pragma once
#include <string>

#include "sandbox/server/packet.h"

namespace pavrek::sandbox {

std::string clientPacketText(const Packet&);
std::string serverPacketText(const Packet&);

}  // namespace pavrek::sandbox
