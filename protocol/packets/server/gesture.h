// Characters turn, sit on chairs and show emotes; doors open or stay shut.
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

struct ChairPlayerServerPacket {
  Server<Family::CHAIR, Action::PLAYER> wire;
  Short playerId;
  Coords coords;
  CharOf<Direction> direction;
};
struct ChairReplyServerPacket {
  Server<Family::CHAIR, Action::REPLY> wire;
  Short playerId;
  Coords coords;
  CharOf<Direction> direction;
};
struct ChairCloseServerPacket { Server<Family::CHAIR, Action::CLOSE> wire; Short playerId; Coords coords; };
struct ChairRemoveServerPacket { Server<Family::CHAIR, Action::REMOVE> wire; Short playerId; Coords coords; };

struct DoorOpenServerPacket { Server<Family::DOOR, Action::OPEN> wire; Coords coords; Const<Char, 0> _1; };
struct DoorCloseServerPacket { Server<Family::DOOR, Action::CLOSE> wire; Char key; };  // locked

using GestureServerPackets = PacketList<
    FacePlayerServerPacket, EmotePlayerServerPacket, ChairPlayerServerPacket, ChairReplyServerPacket,
    ChairCloseServerPacket, ChairRemoveServerPacket, DoorOpenServerPacket, DoorCloseServerPacket>;

}  // namespace pavrek::protocol
