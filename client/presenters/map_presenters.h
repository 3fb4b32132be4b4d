// What else happens on the map: doors, effects, emotes, the player's own steps and warps. Each of them passes
// on what one controller tells, and what the player clicked.
#pragma once
#include "client/controllers/attack_controller.h"
#include "client/controllers/door_controller.h"
#include "client/controllers/effect_controller.h"
#include "client/controllers/emote_controller.h"
#include "client/controllers/npc_controller.h"
#include "client/controllers/walk_controller.h"
#include "client/controllers/warp_controller.h"

namespace pavrek {

class HudRoot;

class WalkPresenter : WalkView {
public:
  WalkPresenter(WalkController&, HudRoot&);

private:
  void showGhostNotice() override;
  void showLevelRequired(int level) override;
  void onAdminStep() override;
  void playSound() override;

  HudRoot& hud_;
  const Subscription subscription_;
};

class WarpPresenter : WarpView {
public:
  WarpPresenter(WarpController&, HudRoot&);

private:
  void showMapDownload(int bytes) override;
  void showMapMutation() override;
  void onWarpArrived() override;

  HudRoot& hud_;
  const Subscription subscription_;
};

class DoorPresenter : DoorView {
public:
  DoorPresenter(DoorController&, HudRoot&);

private:
  void openDoor(TilePoint) override;
  void closeDoor(TilePoint) override;
  void showDoorLocked(int keyItemId) override;

  HudRoot& hud_;
  const Subscription subscription_;
};

class NpcPresenter : NpcView {
public:
  NpcPresenter(NpcController&, HudRoot&);

private:
  void showNpcName(const std::string&) override;

  HudRoot& hud_;
  const Subscription subscription_;
};

class EmotePresenter : EmoteView {
public:
  EmotePresenter(EmoteController&, HudRoot&);

private:
  void showEmote(Emote, int playerId) override;

  HudRoot& hud_;
  const Subscription subscription_;
};

class EffectPresenter : EffectView {
public:
  EffectPresenter(EffectController&, HudRoot&);

private:
  void showTileEffect(TilePoint, int effectId) override;
  void showQuake(int strength) override;
  void showReportEffect() override;
  void playSpikeSound() override;
  void playHpDrainSound() override;
  void playTpDrainSound() override;

  HudRoot& hud_;
  const Subscription subscription_;
};

class AttackPresenter : AttackView {
public:
  AttackPresenter(AttackController&, HudRoot&);

private:
  void showOverWeight() override;
  void showNoArrows() override;

  HudRoot& hud_;
  const Subscription subscription_;
};

}  // namespace pavrek
