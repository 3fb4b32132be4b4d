// Steps, sitting down and standing up, warps, and what is in view after them.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"
#include "protocol/packets/server/nearby.h"

// clang-format off
namespace pavrek::protocol {

enum class WarpType { LOCAL = 1, MAP_SWITCH };

struct WalkReplyServerPacket {
  Server<Family::WALK, Action::REPLY> wire; Chunked _1;
  List<Short, ToEnd> playerIds; Break _2;
  List<Char, ToEnd> npcIndexes; Break _3;
  List<MapItem, ToEnd> items;
};
struct WalkPlayerServerPacket {
  Server<Family::WALK, Action::PLAYER> wire;
  Short playerId;
  CharOf<Direction> direction;
  Coords coords;
};
struct WalkOpenServerPacket { Server<Family::WALK, Action::OPEN> wire; Word<"S"> _1; };
struct WalkCloseServerPacket { Server<Family::WALK, Action::CLOSE> wire; Word<"S"> _1; };

struct SitReplyServerPacket {
  Server<Family::SIT, Action::REPLY> wire;
  Short playerId;
  Coords coords;
  CharOf<Direction> direction; Const<Char, 0> _1;
};
struct SitRemoveServerPacket { Server<Family::SIT, Action::REMOVE> wire; Short playerId; Coords coords; };
struct SitPlayerServerPacket {
  Server<Family::SIT, Action::PLAYER> wire;
  Short playerId;
  Coords coords;
  CharOf<Direction> direction; Const<Char, 0> _1;
};
struct SitCloseServerPacket { Server<Family::SIT, Action::CLOSE> wire; Short playerId; Coords coords; };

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

struct WarpRequestServerPacket {
  using enum WarpType;
  struct WarpTypeDataMapSwitch { Case<MAP_SWITCH> wire; List<Short, 2> mapRid; Three mapFileSize; };
  Server<Family::WARP, Action::REQUEST> wire;
  CharOf<WarpType> warpType;
  Short mapId;
  OneOf<WarpTypeDataMapSwitch> warpTypeData;
  Short sessionId;
};
struct WarpAgreeServerPacket {
  using enum WarpType;
  struct WarpTypeDataMapSwitch { Case<MAP_SWITCH> wire; Short mapId; CharOf<WarpEffect> warpEffect; };
  Server<Family::WARP, Action::AGREE> wire; Chunked _1;
  CharOf<WarpType> warpType;
  OneOf<WarpTypeDataMapSwitch> warpTypeData;
  NearbyInfo nearby;
};

struct RangeReplyServerPacket { Server<Family::RANGE, Action::REPLY> wire; NearbyInfo nearby; };
struct RefreshReplyServerPacket { Server<Family::REFRESH, Action::REPLY> wire; NearbyInfo nearby; };

}  // namespace pavrek::protocol
