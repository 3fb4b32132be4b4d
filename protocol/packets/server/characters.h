// Characters as the map, the selection screen and the information windows receive them.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"
#include "protocol/packets/server/equipment.h"

// clang-format off
namespace pavrek::protocol {

enum class SitState { STAND, CHAIR, FLOOR };
enum class WarpEffect { NONE, SCROLL, ADMIN };
enum class CharacterIcon { PLAYER = 1, GM = 4, HGM = 5, PARTY = 6, GM_PARTY = 9, HGM_PARTY = 10 };
enum class AvatarChangeType { EQUIPMENT = 1, HAIR, HAIR_COLOR };

struct BigCoords { Record wire; Short x, y; };

struct MapCharacter {
  Record wire; Chunked _1;
  Line name;
  Short playerId, mapId;
  BigCoords coords;
  CharOf<Direction> direction;
  Char classId;
  SizedText<3> guildTag;
  Char level;
  CharOf<Gender> gender;
  Char hairStyle, hairColor, skin;
  Short hp, maxHp, tp, maxTp;
  MapEquipment equipment;
  CharOf<SitState> sitState;
  Flag hidden;
  Opt<CharOf<WarpEffect>> warpEffect;
};

struct CharacterListEntry {
  Record wire; Chunked _1;
  Line name;
  Int id;
  Char level;
  CharOf<Gender> gender;
  Char hairStyle, hairColor, skin;
  CharOf<AdminLevel> admin;
  CharacterListEquipment equipment;
};

struct CharacterDetails {
  Record wire; Chunked _1;
  Line name, text2, text3, text4, text5, text6;
  Short playerId;
  Char classId;
  CharOf<Gender> gender;
  CharOf<AdminLevel> admin;
};

struct AvatarChange {
  using enum AvatarChangeType;
  struct ChangeTypeDataEquipment { Case<EQUIPMENT> wire; AvatarEquipment equipment; };
  struct ChangeTypeDataHair { Case<HAIR> wire; Char hairStyle, hairColor; };
  struct ChangeTypeDataHairColor { Case<HAIR_COLOR> wire; Char hairColor; };
  Record wire;
  Short playerId;
  CharOf<AvatarChangeType> changeType;
  Flag sound;
  OneOf<ChangeTypeDataEquipment, ChangeTypeDataHair, ChangeTypeDataHairColor> changeTypeData;
};

}  // namespace pavrek::protocol
