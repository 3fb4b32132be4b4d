// What maps do to those who are on them: spikes, drains and quakes.
#include "sandbox/server/families/hazards.h"

#include <algorithm>

#include "protocol/packets/server/fight.h"
#include "sandbox/server/families/families.h"
#include "sandbox/server/families/harm.h"
#include "sandbox/server/maps.h"
#include "sandbox/server/people.h"

namespace pavrek::sandbox {

using namespace protocol;

namespace {

void pierce(Game& game, Character& who) {
  constexpr int damage = 5;
  const bool died = hurt(game, who, damage);
  who.player->send(
      EffectSpecServerPacket{.mapDamageType = MapDamageType::SPIKES,
                             .mapDamageTypeData = EffectSpecServerPacket::MapDamageTypeDataSpikes{
                                 .hpDamage = damage, .hp = who.hp, .maxHp = statsOf(game.world, who).maxHp}});
  toNearby(game, who,
           EffectAdminServerPacket{.playerId = who.player->id,
                                   .hpPercentage = hpPercentage(game.world, who),
                                   .died = died,
                                   .damage = damage});
}

}  // namespace

void raiseSpikes(Game& game, Map& map) {
  for (Player* player : playersOn(game, map.plan.id)) {
    player->send(EffectReportServerPacket{});
    Character& who = *player->character;
    if (map.plan.spec(who.place.x, who.place.y) == TileSpec::TIMED_SPIKES && !who.isDead()) pierce(game, who);
  }
}

void drainHp(Game& game, Map& map) {
  constexpr int damage = 3;
  const std::vector<Player*> players = playersOn(game, map.plan.id);
  for (const Player* player : players) hurt(game, *player->character, damage);
  for (Player* player : players) {
    std::vector<MapDrainTarget> others;
    for (const Player* other : players)
      if (other != player)
        others.push_back({.playerId = other->id,
                          .hpPercentage = hpPercentage(game.world, *other->character),
                          .damage = damage});
    player->send(EffectTargetOtherServerPacket{.damage = damage,
                                               .hp = player->character->hp,
                                               .maxHp = statsOf(game.world, *player->character).maxHp,
                                               .others = others});
  }
}

void drainTp(Game& game, Map& map) {
  constexpr int damage = 3;
  for (Player* player : playersOn(game, map.plan.id)) {
    Character& who = *player->character;
    who.tp = std::max(who.tp - damage, 0);
    player->send(EffectSpecServerPacket{
        .mapDamageType = MapDamageType::TP_DRAIN,
        .mapDamageTypeData = EffectSpecServerPacket::MapDamageTypeDataTpDrain{
            .tpDamage = damage, .tp = who.tp, .maxTp = statsOf(game.world, who).maxTp}});
  }
}

void quake(Game& game, int map, int strength) {
  for (Player* player : playersOn(game, map))
    player->send(EffectUseServerPacket{
        .effect = MapEffect::QUAKE,
        .effectData = EffectUseServerPacket::EffectDataQuake{.quakeStrength = strength}});
}

void stepOnSpikes(Game& game, Character& who) {
  const TileSpec spec = mapOf(game, who).plan.spec(who.place.x, who.place.y);
  if (spec == TileSpec::SPIKES || spec == TileSpec::HIDDEN_SPIKES) pierce(game, who);
}

void addHazards(Game& game) {
  game.every(10'000, [&game] {
    for (auto& [id, map] : game.maps)
      if (std::ranges::count(map.plan.specs, TileSpec::TIMED_SPIKES)) raiseSpikes(game, map);
  });
  game.every(15'000, [&game] {
    for (auto& [id, map] : game.maps) {
      if (map.plan.timedEffect == MapTimedEffect::HP_DRAIN) drainHp(game, map);
      if (map.plan.timedEffect == MapTimedEffect::TP_DRAIN) drainTp(game, map);
    }
  });
  game.every(20'000, [&game] {
    for (const auto& [id, map] : game.maps)
      if (map.plan.timedEffect >= MapTimedEffect::QUAKE1)
        quake(game, id,
              static_cast<int>(map.plan.timedEffect) - static_cast<int>(MapTimedEffect::QUAKE1) + 1);
  });
}

}  // namespace pavrek::sandbox
