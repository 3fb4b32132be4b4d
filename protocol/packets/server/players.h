// Players who are online, come into view or leave it.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/server/nearby.h"

// clang-format off
namespace pavrek::protocol {

struct OnlinePlayer {
  Record wire; Chunked _1;
  Line name, title;
  Char level;
  CharOf<CharacterIcon> icon;
  Char classId;
  Text guildTag;
};
struct PlayersList {
  Record wire; Chunked _1;
  ShortCount playersCount; Break _2;
  List<OnlinePlayer, Counted, BREAK_AFTER> players;
};
struct PlayersListFriends {
  Record wire; Chunked _1;
  ShortCount playersCount; Break _2;
  List<Text, Counted, BREAK_AFTER> players;
};

struct PlayersRemoveServerPacket { Server<Family::PLAYERS, Action::REMOVE> wire; Short playerId; };
struct PlayersAgreeServerPacket { Server<Family::PLAYERS, Action::AGREE> wire; NearbyInfo nearby; };

// The answers to a search by name: not online, on the same map, elsewhere.
struct PlayersPingServerPacket { Server<Family::PLAYERS, Action::PING> wire; Text name; };
struct PlayersPongServerPacket { Server<Family::PLAYERS, Action::PONG> wire; Text name; };
struct PlayersNet242ServerPacket { Server<Family::PLAYERS, Action::NET242> wire; Text name; };

}  // namespace pavrek::protocol
