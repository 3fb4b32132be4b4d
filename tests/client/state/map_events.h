// Writes down what happens on the map.
#pragma once
#include "client/state/map_entities_listener.h"
#include "tests/client/state/notes.h"

namespace pavrek {

struct MapEvents : MapEntitiesListener {
  Notes notes;

  void onMapEntered(const LoadedMap& map) override { notes.add("onMapEntered", map.name); }
  void rebuildActors(const NearbyInfo& all) override {
    notes.add("rebuildActors", all.characters->size(), all.npcs->size(), all.items->size());
  }
  void showGroundItem(const MapItem& item) override { notes.add("showGroundItem", item.id, item.coords); }
  void showNpcDrop(const MapItem& item) override { notes.add("showNpcDrop", item.id, item.coords); }
  void removeGroundItem(int uid) override { notes.add("removeGroundItem", uid); }
  void showPlayer(const MapCharacter& character) override {
    notes.add("showPlayer", character.playerId, character.coords);
  }
  void removePlayer(int playerId, WarpEffect effect) override { notes.add("removePlayer", playerId, effect); }
  void killPlayer(int playerId) override { notes.add("killPlayer", playerId); }
  void setPlayerHidden(int playerId, bool hidden) override { notes.add("setPlayerHidden", playerId, hidden); }
  void refreshPlayerAppearance(const MapCharacter& character) override {
    notes.add("refreshPlayerAppearance", character.playerId, character.coords);
  }
  void turnPlayer(int playerId, Direction direction) override {
    notes.add("turnPlayer", playerId, direction);
  }
  void walkPlayer(int playerId, Direction direction, TilePoint to) override {
    notes.add("walkPlayer", playerId, direction, to);
  }
  void jumpPlayer(int playerId, Direction direction, TilePoint to) override {
    notes.add("jumpPlayer", playerId, direction, to);
  }
  void playerStoodUp(int playerId, TilePoint tile) override { notes.add("playerStoodUp", playerId, tile); }
  void playerSatOnFloor(int playerId, Direction direction, TilePoint tile, bool playSound) override {
    notes.add("playerSatOnFloor", playerId, direction, tile, playSound);
  }
  void playerSatOnChair(int playerId, Direction direction, TilePoint tile, bool playSound) override {
    notes.add("playerSatOnChair", playerId, direction, tile, playSound);
  }
  void playPlayerAttack(int playerId, Direction direction) override {
    notes.add("playPlayerAttack", playerId, direction);
  }
  void playPlayerCast(int playerId, int spellId) override { notes.add("playPlayerCast", playerId, spellId); }
  void showSpellChant(int playerId, int spellId) override { notes.add("showSpellChant", playerId, spellId); }
  void onPlayerSpellHit(int playerId, int spellId) override {
    notes.add("onPlayerSpellHit", playerId, spellId);
  }
  void showPlayerDamage(int playerId, int damage, int hpPercentage) override {
    notes.add("showPlayerDamage", playerId, damage, hpPercentage);
  }
  void showPlayerHeal(int playerId, std::int64_t amount, int hpPercentage) override {
    notes.add("showPlayerHeal", playerId, amount, hpPercentage);
  }
  void showPlayerLevelUp(int playerId) override { notes.add("showPlayerLevelUp", playerId); }
  void playPlayerEffect(int playerId, int effectId) override {
    notes.add("playPlayerEffect", playerId, effectId);
  }
  void playPlayerWarpEffect(int playerId, WarpEffect effect) override {
    notes.add("playPlayerWarpEffect", playerId, effect);
  }
  void playInstrumentNote(int playerId, int instrumentId, int note) override {
    notes.add("playInstrumentNote", playerId, instrumentId, note);
  }
  void showPlayerChat(int playerId, const std::string& message) override {
    notes.add("showPlayerChat", playerId, message);
  }
  void showPlayerPartyChat(int playerId, const std::string& message) override {
    notes.add("showPlayerPartyChat", playerId, message);
  }
  void showNpc(const MapNpc& npc) override { notes.add("showNpc", npc.index, npc.coords); }
  void removeNpc(int index) override { notes.add("removeNpc", index); }
  void killNpc(int index) override { notes.add("killNpc", index); }
  void walkNpc(int index, Direction direction, TilePoint to) override {
    notes.add("walkNpc", index, direction, to);
  }
  void jumpNpc(int index, Direction direction, TilePoint to) override {
    notes.add("jumpNpc", index, direction, to);
  }
  void playNpcAttack(int index, Direction direction) override {
    notes.add("playNpcAttack", index, direction);
  }
  void showNpcDamage(int index, int damage, int hpPercentage) override {
    notes.add("showNpcDamage", index, damage, hpPercentage);
  }
  void onNpcSpellHit(int index, int spellId) override { notes.add("onNpcSpellHit", index, spellId); }
  void showNpcChat(int index, const std::string& message) override {
    notes.add("showNpcChat", index, message);
  }
};

}  // namespace pavrek
