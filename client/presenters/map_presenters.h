// Warps, doors, emotes, effects and the arena. Each presenter belongs to one controller.
#pragma once
#include "client/controllers/arena_controller.h"
#include "client/controllers/door_controller.h"
#include "client/controllers/effect_controller.h"
#include "client/controllers/emote_controller.h"
#include "client/controllers/warp_controller.h"
#include "client/presenters/presenter.h"

namespace pavrek {

class WarpPresenter : Presenter, WarpView {
public:
  WarpPresenter(WarpController&, HudRoot&);

private:
  void showMapDownload(int bytes) override;
  void onWarpBegun() override;
  void onWarpArrived() override;
};

class DoorPresenter : Presenter, DoorView {
public:
  DoorPresenter(DoorController&, HudRoot&);

private:
  void openDoor(TilePoint) override;
  void closeDoor(TilePoint) override;
};

class EmotePresenter : Presenter, EmoteView {
public:
  EmotePresenter(EmoteController&, HudRoot&);

private:
  void showEmote(Emote, int playerId) override;
};

class EffectPresenter : Presenter, EffectView {
public:
  EffectPresenter(EffectController&, HudRoot&);

private:
  void showTileEffect(TilePoint, int effectId) override;
  void showQuake(int strength) override;
  void showReportEffect() override;
};

class ArenaPresenter : Presenter, ArenaView {
public:
  ArenaPresenter(ArenaController&, HudRoot&);

private:
  void showElimination(const std::string& killer, const std::string& victim, int kills) override;
  void pleaseMoveNow(int ownPlayerId) override;
};

}  // namespace pavrek
