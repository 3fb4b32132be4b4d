// Spells that are cast, skills and stats that are learned, and how the player recovers.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"
#include "protocol/packets/server/stats.h"

// clang-format off
namespace pavrek::protocol {

enum class SkillMasterReplyCode { REMOVE_ITEMS = 1, WRONG_CLASS };

struct GroupHealTarget { Record wire; Short playerId; Char hpPercentage; Short hp; };
struct SkillStatRequirements {
  Record wire;
  Short strength, wisdom, intelligence, agility, constitution, charisma;
};
struct LearnableSkill {
  Record wire;
  Short id;
  Char levelRequirement, classRequirement;
  Int cost;
  List<Short, 4> skillRequirements;
  SkillStatRequirements statRequirements;
};

struct SpellRequestServerPacket { Server<Family::SPELL, Action::REQUEST> wire; Short playerId, spellId; };
struct SpellPlayerServerPacket {
  Server<Family::SPELL, Action::PLAYER> wire;
  Short playerId;
  CharOf<Direction> direction;
};
struct SpellTargetSelfServerPacket {
  Server<Family::SPELL, Action::TARGET_SELF> wire;
  Short playerId, spellId;
  Int spellHealHp;
  Char hpPercentage;
  Opt<Short> hp, tp;
};
struct SpellTargetOtherServerPacket {
  Server<Family::SPELL, Action::TARGET_OTHER> wire;
  Short targetId, casterId;
  CharOf<Direction> casterDirection;
  Short spellId;
  Int spellHealHp;
  Char hpPercentage;
  Opt<Short> hp;
};
struct SpellTargetGroupServerPacket {
  Server<Family::SPELL, Action::TARGET_GROUP> wire;
  Short spellId, casterId, casterTp, spellHealHp;
  List<GroupHealTarget, ToEnd> targets;
};

struct StatSkillAcceptServerPacket {
  Server<Family::STAT_SKILL, Action::ACCEPT> wire;
  Short skillPoints;
  SpellEntry spell;
};
struct StatSkillReplyServerPacket {
  struct ReplyCodeDataWrongClass { Case<SkillMasterReplyCode::WRONG_CLASS> wire; Char classId; };
  Server<Family::STAT_SKILL, Action::REPLY> wire;
  ShortOf<SkillMasterReplyCode> replyCode;
  OneOf<ReplyCodeDataWrongClass> replyCodeData;
};
struct StatSkillRemoveServerPacket { Server<Family::STAT_SKILL, Action::REMOVE> wire; Short spellId; };
struct StatSkillPlayerServerPacket {
  Server<Family::STAT_SKILL, Action::PLAYER> wire;
  Short statPoints;
  UpdateStats stats;
};
struct StatSkillTakeServerPacket {
  Server<Family::STAT_SKILL, Action::TAKE> wire;
  Short spellId;
  Int goldAmount;
};
struct StatSkillOpenServerPacket {
  Server<Family::STAT_SKILL, Action::OPEN> wire; Chunked _1;
  Short sessionId;
  Line shopName;
  List<LearnableSkill, ToEnd> skills;
};
struct StatSkillJunkServerPacket { Server<Family::STAT_SKILL, Action::JUNK> wire; ResetStats stats; };

struct RecoverReplyServerPacket {
  Server<Family::RECOVER, Action::REPLY> wire;
  Int experience;
  Short karma;
  Opt<Char> levelUp;
  Opt<Short> statPoints, skillPoints;
};
struct RecoverAgreeServerPacket {
  Server<Family::RECOVER, Action::AGREE> wire;
  Short playerId;
  Int healHp;
  Char hpPercentage;
};
struct RecoverPlayerServerPacket { Server<Family::RECOVER, Action::PLAYER> wire; Short hp, tp; };
struct RecoverListServerPacket {
  Server<Family::RECOVER, Action::LIST> wire;
  Short classId;
  UpdateStats stats;
};
struct RecoverTargetGroupServerPacket {
  Server<Family::RECOVER, Action::TARGET_GROUP> wire;
  Short statPoints, skillPoints, maxHp, maxTp, maxSp;
};

}  // namespace pavrek::protocol
