#include "client/state/map_entities.h"

#include <algorithm>

#include "framework/text.h"

namespace pavrek {

namespace {

using Listener = MapEntitiesListener;

constexpr int minCharacterSize = 43;  // bytes; a shorter record is incomplete

template <class Entity> const Entity* find(const std::map<int, Entity>& entities, int id) {
  const auto found = entities.find(id);
  return found == entities.end() ? nullptr : &found->second;
}

template <class Entity, class Test> const Entity* findIf(const std::map<int, Entity>& entities, Test test) {
  const auto found = std::ranges::find_if(entities, [&](const auto& entry) { return test(entry.second); });
  return found == entities.end() ? nullptr : &found->second;
}

template <class Entity> std::vector<Entity> listOf(const std::map<int, Entity>& entities) {
  std::vector<Entity> list;
  list.reserve(entities.size());
  for (const auto& [id, entity] : entities) list.push_back(entity);
  return list;
}

// Takes out what is too far away, after `tell` has been called with its id.
template <class Entity, class Tell>
void dropFarOnes(std::map<int, Entity>& entities, TilePoint own, Tell tell) {
  std::vector<int> left;
  for (const auto& [id, entity] : entities) {
    if (!isInViewRange(own, entity.coords)) left.push_back(id);
  }
  for (const int id : left) {
    tell(id);
    entities.erase(id);
  }
}

void addOnce(std::vector<int>& ids, int id) {
  if (std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
}

}  // namespace

MapEntities::MapEntities()
    : listeners([this](Listener& listener) {
        const auto map = currentMap_;  // kept, since the listener may cause a change of map
        listener.onMapEntered(*map);
        listener.rebuildActors(everything());
      }) {}

const MapCharacter* MapEntities::findCharacter(int playerId) const { return find(characterById_, playerId); }
const MapNpc* MapEntities::getNpc(int index) const { return find(npcByIndex_, index); }
const MapItem* MapEntities::getItem(int uid) const { return find(itemByUid_, uid); }

const MapCharacter* MapEntities::findByName(std::string_view name) const {
  return findIf(characterById_, [&](const auto& each) { return equalIgnoringCase(*each.name, name); });
}

bool MapEntities::isCharacterAt(TilePoint tile) const {
  return findIf(characterById_, [&](const auto& each) { return !each.hidden && tile == each.coords; });
}

bool MapEntities::isNpcAt(TilePoint tile) const {
  return findIf(npcByIndex_, [&](const auto& each) { return tile == each.coords; });
}

bool MapEntities::isDoorOpen(TilePoint tile) const {
  const Door* door = valueAt(doors, tile);
  return door && door->timer && !door->timer->isDone();
}

bool MapEntities::noteUnknownCharacter(int playerId) {
  if (characterById_.contains(playerId)) return false;
  // The player's own character is only missing while it is dead, and must not reappear early.
  if (playerId != ownPlayerId && canAskForPlayer(playerId)) addOnce(unknownPlayerIds, playerId);
  return true;
}

bool MapEntities::noteUnknownNpc(int index) {
  if (npcByIndex_.contains(index)) return false;
  if (canAskForNpc(index)) addOnce(unknownNpcIndexes, index);
  return true;
}

void MapEntities::setMap(const std::shared_ptr<const LoadedMap>& map) {
  for (const auto& [tile, door] : doors) {
    if (door.timer) door.timer->cancel();
  }
  doors.clear();
  currentMap_ = map;
  listeners.notifyListeners(&Listener::onMapEntered, *map);
}

void MapEntities::setNearby(const NearbyInfo& nearby) {
  itemByUid_.clear();
  npcByIndex_.clear();
  characterById_.clear();
  for (const MapItem& item : *nearby.items) itemByUid_[item.uid] = item;
  for (const MapNpc& npc : *nearby.npcs) npcByIndex_[npc.index] = npc;
  for (const MapCharacter& character : *nearby.characters) {
    if (character.wire.byteSize >= minCharacterSize) characterById_[character.playerId] = character;
  }
  listeners.notifyListeners(&Listener::rebuildActors, everything());
}

void MapEntities::addNearby(const NearbyInfo& nearby) {
  for (const MapItem& item : *nearby.items) addItem(item);
  for (const MapNpc& npc : *nearby.npcs) addNpc(npc);
  for (const MapCharacter& character : *nearby.characters) {
    if (character.wire.byteSize < minCharacterSize) continue;
    characterById_[character.playerId] = character;
    listeners.notifyListeners(&Listener::showPlayer, character);
  }
}

void MapEntities::addItem(const MapItem& item) {
  itemByUid_[item.uid] = item;
  listeners.notifyListeners(&Listener::showGroundItem, item);
}

void MapEntities::removeItem(int uid) {
  itemByUid_.erase(uid);
  listeners.notifyListeners(&Listener::removeGroundItem, uid);
}

void MapEntities::addNpc(const MapNpc& npc) {
  npcByIndex_[npc.index] = npc;
  listeners.notifyListeners(&Listener::showNpc, npc);
}

NearbyInfo MapEntities::everything() const {
  return {.characters = listOf(characterById_), .npcs = listOf(npcByIndex_), .items = listOf(itemByUid_)};
}

void MapEntities::dropOutOfRange() {
  const MapCharacter* character = getOwnCharacter();
  if (!character) return;
  const TilePoint own = character->coords;
  dropFarOnes(characterById_, own, [this](int playerId) {
    listeners.notifyListeners(&Listener::removePlayer, playerId, WarpEffect::NONE);
  });
  dropFarOnes(npcByIndex_, own,
              [this](int index) { listeners.notifyListeners(&Listener::removeNpc, index); });
  dropFarOnes(itemByUid_, own,
              [this](int uid) { listeners.notifyListeners(&Listener::removeGroundItem, uid); });
}

}  // namespace pavrek
