// Requests about who is online.
#pragma once
#include "protocol/packets/declare.h"

// clang-format off
namespace pavrek::protocol {

struct PlayersAcceptClientPacket { Client<Family::PLAYERS, Action::ACCEPT> wire; Text name; };
struct PlayersListClientPacket { Client<Family::PLAYERS, Action::LIST> wire; Const<Byte, 255> _1; };
struct PlayersRequestClientPacket { Client<Family::PLAYERS, Action::REQUEST> wire; Const<Byte, 255> _1; };

}  // namespace pavrek::protocol
