// Points spent on stats and skills.
#include "protocol/packets/client/skill.h"
#include "protocol/packets/server/skill.h"
#include "sandbox/server/families/families.h"
#include "sandbox/server/people.h"

namespace pavrek::sandbox {

using namespace protocol;

namespace {

int* statOf(Character& who, StatId stat) {
  switch (stat) {
    case StatId::STR: return &who.str;
    case StatId::INT: return &who.intl;
    case StatId::WIS: return &who.wis;
    case StatId::AGI: return &who.agi;
    case StatId::CON: return &who.con;
    case StatId::CHA: return &who.cha;
  }
  return nullptr;
}

void trainStat(Game& game, Character& who, StatId id) {
  int* stat = statOf(who, id);
  if (!stat || who.statPoints < 1) return game.breach(*who.player, "a stat that cannot be trained");
  --who.statPoints;
  ++*stat;
  who.player->send(
      StatSkillPlayerServerPacket{.statPoints = who.statPoints, .stats = updateStats(game.world, who)});
}

void trainSkill(Game& game, Character& who, int spell) {
  constexpr int highest = 100;
  const auto found = who.spells.find(spell);
  if (found == who.spells.end() || found->second >= highest || who.skillPoints < 1)
    return game.breach(*who.player, "a skill that cannot be trained");
  --who.skillPoints;
  ++found->second;
  who.player->send(StatSkillAcceptServerPacket{.skillPoints = who.skillPoints,
                                               .spell = {.id = spell, .level = found->second}});
}

void train(Game& game, Character& who, const StatSkillAddClientPacket& in) {
  if (const auto* stat = as<StatSkillAddClientPacket::ActionTypeDataStat>(in.actionTypeData))
    trainStat(game, who, stat->statId);
  else if (const auto* skill = as<StatSkillAddClientPacket::ActionTypeDataSkill>(in.actionTypeData))
    trainSkill(game, who, skill->spellId);
}

}  // namespace

void addTraining(Game& game) { game.handlers.add(train); }

}  // namespace pavrek::sandbox
