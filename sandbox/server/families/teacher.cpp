// The teacher: skills learned and forgotten.
#include <algorithm>

#include "protocol/packets/client/skill.h"
#include "protocol/packets/server/skill.h"
#include "sandbox/server/families/belongings.h"
#include "sandbox/server/families/families.h"
#include "sandbox/server/families/services.h"

namespace pavrek::sandbox {

using namespace protocol;

namespace {

constexpr int price = 100;

struct Requirements {
  int level = 0, classId = 0, spell = 0, str = 0;
};
Requirements requirementsOf(int spell) {
  switch (spell) {
    case 7: return {.classId = 2};
    case 8: return {.spell = 1};
    case 9: return {.level = 10, .str = 10};
    default: return {};
  }
}

void open(Game& game, Character& who, const StatSkillOpenClientPacket& in) {
  if (!isServed(game, who, in.npcIndex, NpcType::TRAINER)) return;
  std::vector<LearnableSkill> skills;
  for (int id = 1; id <= std::ssize(game.world.spells); id++) {
    const Requirements need = requirementsOf(id);
    auto skill = blank<LearnableSkill>();
    skill.id = id;
    skill.levelRequirement = need.level;
    skill.classRequirement = need.classId;
    skill.cost = price;
    skill.skillRequirements = {need.spell, 0, 0, 0};
    skill.statRequirements.strength = need.str;
    skills.push_back(skill);
  }
  who.player->send(StatSkillOpenServerPacket{
      .sessionId = who.player->nextSession(), .shopName = "The Patient Anvil", .skills = skills});
}

void learn(Game& game, Character& who, const StatSkillTakeClientPacket& in) {
  if (!game.isSession(*who.player, in.sessionId)) return;
  const int spell = in.spellId;
  const Requirements need = requirementsOf(spell);
  if (need.classId && who.classId != need.classId)
    return who.player->send(StatSkillReplyServerPacket{
        .replyCode = SkillMasterReplyCode::WRONG_CLASS,
        .replyCodeData = StatSkillReplyServerPacket::ReplyCodeDataWrongClass{.classId = need.classId}});
  const bool may = spell > 0 && spell <= std::ssize(game.world.spells) && !who.spells.contains(spell) &&
                   who.level >= need.level && who.str >= need.str &&
                   (!need.spell || who.spells.contains(need.spell));
  if (!may) return game.breach(*who.player, "a skill that cannot be learned");
  if (!pay(game, who, price)) return;
  who.spells[spell] = 0;
  who.player->send(StatSkillTakeServerPacket{.spellId = spell, .goldAmount = amountOf(who.items, gold)});
}

void forget(Game& game, Character& who, const StatSkillRemoveClientPacket& in) {
  if (!game.isSession(*who.player, in.sessionId)) return;
  if (!who.spells.erase(in.spellId)) return game.breach(*who.player, "a skill that is not known");
  who.player->send(StatSkillRemoveServerPacket{.spellId = in.spellId});
}

// All points are given back, and all skills forgotten.
void beginAnew(Game& game, Character& who, const StatSkillJunkClientPacket& in) {
  constexpr int pointsPerLevel = 3;
  if (!game.isSession(*who.player, in.sessionId)) return;
  if (std::ranges::any_of(who.worn, [](int item) { return item > 0; }))
    return who.player->send(StatSkillReplyServerPacket{.replyCode = SkillMasterReplyCode::REMOVE_ITEMS});
  const Character fresh;
  who.str = fresh.str;
  who.intl = fresh.intl;
  who.wis = fresh.wis;
  who.agi = fresh.agi;
  who.con = fresh.con;
  who.cha = fresh.cha;
  who.statPoints = who.skillPoints = pointsPerLevel * who.level;
  who.spells.clear();
  const Stats stats = statsOf(game.world, who);
  who.hp = std::min(who.hp, stats.maxHp);
  who.tp = std::min(who.tp, stats.maxTp);
  who.player->send(StatSkillJunkServerPacket{.stats = {.statPoints = who.statPoints,
                                                       .skillPoints = who.skillPoints,
                                                       .hp = who.hp,
                                                       .maxHp = stats.maxHp,
                                                       .tp = who.tp,
                                                       .maxTp = stats.maxTp,
                                                       .maxSp = stats.maxSp,
                                                       .baseStats = baseStats(who),
                                                       .combatStats = combatStats(stats)}});
}

}  // namespace

void addTeacher(Game& game) {
  game.handlers.add(open);
  game.handlers.add(learn);
  game.handlers.add(forget);
  game.handlers.add(beginAnew);
}

}  // namespace pavrek::sandbox
