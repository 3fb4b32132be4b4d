// What NPCs do on the map: they come, move, attack, talk, are hit and die.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"
#include "protocol/packets/server/nearby.h"

// clang-format off
namespace pavrek::protocol {

enum class KillStealProtection { UNPROTECTED = 1, PROTECTED };
enum class PlayerKilledState { ALIVE = 1, KILLED };

struct NpcKilledData {
  Record wire;
  Short killerId;
  CharOf<Direction> killerDirection;
  Short npcIndex;
  Short dropUid, dropId;  // uid 0: nothing was dropped
  Coords dropCoords;
  Int dropAmount;
  Three damage;
};
struct LevelUpStats { Record wire; Char level; Short statPoints, skillPoints, maxHp, maxTp, maxSp; };

struct NpcUpdatePosition { Record wire; Char npcIndex; Coords coords; CharOf<Direction> direction; };
struct NpcUpdateAttack {
  Record wire;
  Char npcIndex;
  CharOf<PlayerKilledState> killed;
  CharOf<Direction> direction;
  Short playerId;
  Three damage;
  Char hpPercentage;
};
struct NpcUpdateChat { Record wire; Char npcIndex; CharCount messageLength; SizedText<Counted> message; };

struct NpcAcceptServerPacket {
  Server<Family::NPC, Action::ACCEPT> wire;
  NpcKilledData npcKilledData;
  Opt<Int> experience;
  Opt<LevelUpStats> levelUp;
};
struct NpcReplyServerPacket {
  Server<Family::NPC, Action::REPLY> wire;
  Short playerId;
  CharOf<Direction> playerDirection;
  Short npcIndex;
  Three damage;
  Short hpPercentage;
  Opt<CharOf<KillStealProtection>> killStealProtection;
};
struct NpcAgreeServerPacket {
  Server<Family::NPC, Action::AGREE> wire;
  CharCount npcsCount;
  List<MapNpc, Counted> npcs;
};
struct NpcPlayerServerPacket {
  Server<Family::NPC, Action::PLAYER> wire; Chunked _1;
  List<NpcUpdatePosition, ToEnd> positions; Break _2;
  List<NpcUpdateAttack, ToEnd> attacks; Break _3;
  List<NpcUpdateChat, ToEnd> chats; Break _4;
  Opt<Short> hp, tp;
};
struct NpcSpecServerPacket {
  Server<Family::NPC, Action::SPEC> wire;
  NpcKilledData npcKilledData;
  Opt<Int> experience;
};
struct NpcJunkServerPacket { Server<Family::NPC, Action::JUNK> wire; Short npcId; };
struct NpcDialogServerPacket { Server<Family::NPC, Action::DIALOG> wire; Short npcIndex; Text message; };

}  // namespace pavrek::protocol
