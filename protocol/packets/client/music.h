// The jukebox, and instruments that are played.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"

// clang-format off
namespace pavrek::protocol {

struct JukeboxMsgClientPacket {
  Client<Family::JUKEBOX, Action::MSG> wire;
  Const<Char, 0> _1, _2; Short trackId;
};
struct JukeboxOpenClientPacket { Client<Family::JUKEBOX, Action::OPEN> wire; Coords coords; };
struct JukeboxUseClientPacket { Client<Family::JUKEBOX, Action::USE> wire; Char instrumentId, noteId; };

}  // namespace pavrek::protocol
