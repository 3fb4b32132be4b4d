// Records and enumerations that the server's packets of several families share.
#pragma once
#include "protocol/packets/records.h"

// clang-format off
namespace pavrek::protocol {

enum class CharacterIcon { PLAYER = 1, GM = 4, HGM = 5, PARTY = 6, GM_PARTY = 9, HGM_PARTY = 10 };
enum class SitState { STAND, CHAIR, FLOOR };
enum class WarpEffect { NONE, SCROLL, ADMIN };
enum class AvatarChangeType { EQUIPMENT = 1, HAIR, HAIR_COLOR };
enum class KillStealProtection { UNPROTECTED = 1, PROTECTED };

struct BigCoords { Record wire; Short x, y; };

// Stats. The same numbers travel in different orders, so none of these can stand for another.
struct BaseStats { Record wire; Short str, intl, wis, agi, con, cha; };
struct WelcomeBaseStats { Record wire; Short str, wis, intl, agi, con, cha; };
struct CombatStats { Record wire; Short minDamage, maxDamage, accuracy, evasion, armor; };
struct EquipmentChangeStats { Record wire; Short maxHp, maxTp; BaseStats baseStats; CombatStats combatStats; };
struct UpdateStats { Record wire; BaseStats baseStats; Short maxHp, maxTp, maxSp, maxWeight; CombatStats combatStats; };
struct ResetStats {
  Record wire;
  Short statPoints, skillPoints, hp, maxHp, tp, maxTp, maxSp;
  BaseStats baseStats;
  CombatStats combatStats;
};
struct WelcomeStats {
  Record wire;
  Short hp, maxHp, tp, maxTp, maxSp, statPoints, skillPoints, karma;
  CombatStats combatStats;
  WelcomeBaseStats baseStats;
};
struct LevelUpStats { Record wire; Char level; Short statPoints, skillPoints, maxHp, maxTp, maxSp; };

// Equipment: the first two hold item ids, the others the numbers of graphics.
struct PaperdollEquipment {
  Record wire;
  Short boots, accessory, gloves, belt, armor, necklace, hat, shield, weapon;
  List<Short, 2> ring, armlet, bracer;
};
struct WelcomeEquipment {
  Record wire;
  Short boots, gloves, accessory, armor, belt, necklace, hat, shield, weapon;
  List<Short, 2> ring, armlet, bracer;
};
struct MapEquipment {
  Record wire;
  Short boots; Const<Short, 0> _1, _2, _3;
  Short armor; Const<Short, 0> _4;
  Short hat, shield, weapon;
};
struct AvatarEquipment { Record wire; Short boots, armor, hat, weapon, shield; };
struct CharacterListEquipment { Record wire; Short boots, armor, hat, shield, weapon; };

// Characters.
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
struct NpcKilledData {
  Record wire;
  Short killerId; CharOf<Direction> killerDirection;
  Short npcIndex, dropUid, dropId;
  Coords dropCoords;
  Int dropAmount;
  Three damage;
};

// Players online, and whole files.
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
  List<OnlinePlayer, Counted, BreakAfter> players;
};
struct PlayersListFriends {
  Record wire; Chunked _1;
  ShortCount playersCount; Break _2;
  List<Text, Counted, BreakAfter> players;
};
struct MapFileContent { Record wire; Rest content; };
struct PubFileContent { Record wire; Char fileId; Rest content; };

}  // namespace pavrek::protocol
