// Characters turn and show emotes; doors open or stay shut.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"

// clang-format off
namespace pavrek::protocol {

struct FacePlayerServerPacket {
  Server<Family::FACE, Action::PLAYER> wire;
  Short playerId;
  CharOf<Direction> direction;
};
struct EmotePlayerServerPacket {
  Server<Family::EMOTE, Action::PLAYER> wire;
  Short playerId; CharOf<Emote> emote;
};

struct DoorOpenServerPacket { Server<Family::DOOR, Action::OPEN> wire; Coords coords; Const<Char, 0> _1; };
struct DoorCloseServerPacket { Server<Family::DOOR, Action::CLOSE> wire; Char key; };  // locked

}  // namespace pavrek::protocol
