// Events on the map, for those who show them. Damage and healing come with the remaining HP, in percent.
#pragma once
#include <string>

#include "protocol/files/loaded_map.h"
#include "protocol/packets/server/nearby.h"

namespace pavrek {

struct MapEntitiesListener {
  virtual ~MapEntitiesListener() = default;

  virtual void onMapEntered(const LoadedMap&) = 0;
  virtual void rebuildActors(const NearbyInfo&) = 0;  // all others are gone

  virtual void showGroundItem(const MapItem&) = 0;
  virtual void showNpcDrop(const MapItem&) = 0;
  virtual void removeGroundItem(int uid) = 0;

  virtual void showPlayer(const MapCharacter&) = 0;
  virtual void removePlayer(int playerId, WarpEffect) = 0;
  virtual void killPlayer(int playerId) = 0;
  virtual void setPlayerHidden(int playerId, bool hidden) = 0;
  virtual void refreshPlayerAppearance(const MapCharacter&) = 0;
  virtual void turnPlayer(int playerId, Direction) = 0;
  virtual void walkPlayer(int playerId, Direction, TilePoint to) = 0;
  virtual void jumpPlayer(int playerId, Direction, TilePoint to) = 0;
  virtual void playerStoodUp(int playerId, TilePoint) = 0;
  virtual void playerSatOnFloor(int playerId, Direction, TilePoint, bool playSound) = 0;
  virtual void playerSatOnChair(int playerId, Direction, TilePoint, bool playSound) = 0;
  virtual void playPlayerAttack(int playerId, Direction) = 0;
  virtual void playPlayerCast(int playerId, int spellId) = 0;
  virtual void showSpellChant(int playerId, int spellId) = 0;
  virtual void onPlayerSpellHit(int playerId, int spellId) = 0;
  virtual void showPlayerDamage(int playerId, int damage, int hpPercentage) = 0;
  virtual void showPlayerHeal(int playerId, std::int64_t amount, int hpPercentage) = 0;
  virtual void showPlayerLevelUp(int playerId) = 0;
  virtual void playPlayerEffect(int playerId, int effectId) = 0;
  virtual void playPlayerWarpEffect(int playerId, WarpEffect) = 0;
  virtual void playInstrumentNote(int playerId, int instrumentId, int note) = 0;
  virtual void showPlayerChat(int playerId, const std::string& message) = 0;
  virtual void showPlayerPartyChat(int playerId, const std::string& message) = 0;

  virtual void showNpc(const MapNpc&) = 0;
  virtual void removeNpc(int index) = 0;
  virtual void killNpc(int index) = 0;
  virtual void walkNpc(int index, Direction, TilePoint to) = 0;
  virtual void jumpNpc(int index, Direction, TilePoint to) = 0;
  virtual void playNpcAttack(int index, Direction) = 0;
  virtual void showNpcDamage(int index, int damage, int hpPercentage) = 0;
  virtual void onNpcSpellHit(int index, int spellId) = 0;
  virtual void showNpcChat(int index, const std::string& message) = 0;
};

}  // namespace pavrek
