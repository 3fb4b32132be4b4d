// Shows on the map what the state knows of it: everybody and everything there, and what they do.
#pragma once
#include <string>

#include "client/presenters/presenter.h"
#include "client/state/friend_ignore_lists.h"
#include "client/state/map_entities_listener.h"
#include "client/ui/toolkit/name_tag.h"
#include "client/world/overhead.h"

namespace pavrek {

class CharacterActor;
class Settings;
class WorldView;
struct SessionState;

class WorldPresenter : Presenter, MapEntitiesListener, FriendIgnoreListener {
public:
  WorldPresenter(const Settings&, SessionState&, HudRoot&);

private:
  void onMapEntered(const LoadedMap&) override;
  void rebuildActors(const NearbyInfo&) override;

  void showGroundItem(const MapItem&) override;
  void showNpcDrop(const MapItem&) override;
  void removeGroundItem(int uid) override;

  void showPlayer(const MapCharacter&) override;
  void removePlayer(int playerId, WarpEffect) override;
  void killPlayer(int playerId) override;
  void setPlayerHidden(int playerId, bool hidden) override;
  void refreshPlayerAppearance(const MapCharacter&) override;
  void turnPlayer(int playerId, Direction) override;
  void walkPlayer(int playerId, Direction, TilePoint to) override;
  void jumpPlayer(int playerId, Direction, TilePoint to) override;
  void playerStoodUp(int playerId, TilePoint) override;
  void playerSatOnFloor(int playerId, Direction, TilePoint, bool playSound) override;
  void playerSatOnChair(int playerId, Direction, TilePoint, bool playSound) override;
  void playPlayerAttack(int playerId, Direction) override;
  void playPlayerCast(int playerId, int spellId) override;
  void showSpellChant(int playerId, int spellId) override;
  void onPlayerSpellHit(int playerId, int spellId) override;
  void showPlayerDamage(int playerId, int damage, int hpPercentage) override;
  void showPlayerHeal(int playerId, std::int64_t amount, int hpPercentage) override;
  void showPlayerLevelUp(int playerId) override;
  void playPlayerEffect(int playerId, int effectId) override;
  void playPlayerWarpEffect(int playerId, WarpEffect) override;
  void playInstrumentNote(int playerId, int instrumentId, int note) override;
  void showPlayerChat(int playerId, const std::string& message) override;
  void showPlayerPartyChat(int playerId, const std::string& message) override;

  void showNpc(const MapNpc&) override;
  void removeNpc(int index) override;
  void killNpc(int index) override;
  void walkNpc(int index, Direction, TilePoint to) override;
  void jumpNpc(int index, Direction, TilePoint to) override;
  void playNpcAttack(int index, Direction) override;
  void showNpcDamage(int index, int damage, int hpPercentage) override;
  void onNpcSpellHit(int index, int spellId) override;
  void showNpcChat(int index, const std::string& message) override;

  void friendAdded(const std::string& name) override { colourName(name); }
  void friendRemoved(const std::string& name) override { colourName(name); }
  void ignoredAdded(const std::string& name) override { colourName(name); }
  void ignoredRemoved(const std::string& name) override { colourName(name); }

  void sit(int playerId, SitState, Direction, TilePoint, bool playSound);
  void say(CharacterActor*, const std::string& message, ChatBubbleKind = ChatBubbleKind::DEFAULT) const;
  NameTagKind kindOf(const std::string& name) const;
  void colourName(const std::string& name);
  void toggleMinimap();

  const Settings& settings_;
  const SessionState& state_;
  WorldView& world_;
};

}  // namespace pavrek
