// What lies around the player: characters, NPCs and items on the ground.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"
#include "protocol/packets/server/characters.h"

// clang-format off
namespace pavrek::protocol {

struct MapNpc { Record wire; Char index; Short id; Coords coords; CharOf<Direction> direction; };
struct MapItem { Record wire; Short uid, id; Coords coords; Three amount; };

struct NearbyInfo {
  Record wire;
  CharCount characterCount;
  Chunked _1; Break _2;
  List<MapCharacter, Counted, BREAK_AFTER> characters;
  List<MapNpc, ToEnd> npcs; Break _3;
  List<MapItem, ToEnd> items;
};

}  // namespace pavrek::protocol
