// The jukebox, instruments that are played nearby, and single sounds.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"

// clang-format off
namespace pavrek::protocol {

struct JukeboxReplyServerPacket { Server<Family::JUKEBOX, Action::REPLY> wire; Const<Short, 1> _1; };
struct JukeboxAgreeServerPacket { Server<Family::JUKEBOX, Action::AGREE> wire; Int goldAmount; };
struct JukeboxPlayerServerPacket { Server<Family::JUKEBOX, Action::PLAYER> wire; Char mfxId; };
struct JukeboxUseServerPacket { Server<Family::JUKEBOX, Action::USE> wire; Short trackId; };
struct JukeboxOpenServerPacket {
  Server<Family::JUKEBOX, Action::OPEN> wire;
  Short jukeboxValue;
  Text requesterName;  // empty: ready for a request
};
struct JukeboxMsgServerPacket {
  Server<Family::JUKEBOX, Action::MSG> wire;
  Short playerId;
  CharOf<Direction> direction;
  Char instrumentId, noteId;
};
struct MusicPlayerServerPacket { Server<Family::MUSIC, Action::PLAYER> wire; Char soundId; };

}  // namespace pavrek::protocol
