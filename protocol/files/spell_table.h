// The table of spells and skills.
// clang-format off
#pragma once
#include "protocol/files/table_file.h"

namespace pavrek::protocol {

enum class SkillNature { SPELL, SKILL };
enum class SkillType { HEAL, ATTACK, BARD };
enum class SkillTargetRestrict { NPC, FRIENDLY, OPPONENT };
enum class SkillTargetType { NORMAL, SELF, RESERVED2, GROUP };

struct PubSpellRecord {
  static constexpr Letters signature = "ESF";
  Record wire;
  CharCount nameLength, castTextLength; SizedText<Counted> name, castText;
  Short iconId, graphicId, tpCost, number1;
  Char castTime;  // in units of 480 milliseconds
  CharOf<SkillNature> nature; Const<Char, 0> _1;
  ThreeOf<SkillType> type;
  CharOf<Element> element; Short number2;
  CharOf<SkillTargetRestrict> targetRestrict;
  CharOf<SkillTargetType> targetType; Char number3; Const<Char, 0> _2;
  List<Short, 6> numbers4; Char number5; List<Short, 2> numbers6; Char number7; List<Short, 6> numbers8;
};
using PubSpellFile = PubFile<PubSpellRecord>;

}  // namespace pavrek::protocol
