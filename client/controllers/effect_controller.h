// What the map does to those who are on it, and effects on players and tiles.
#pragma once
#include "framework/listeners.h"
#include "protocol/files/tile_point.h"
#include "protocol/packets/server/fight.h"

namespace pavrek {

class ClientSession;

struct EffectView {
  virtual ~EffectView() = default;
  virtual void showTileEffect(TilePoint, int effectId) = 0;
  virtual void showQuake(int strength) = 0;
  virtual void showReportEffect() = 0;  // spikes come out all over the map
  virtual void playSpikeSound() = 0;
  virtual void playHpDrainSound() = 0;
  virtual void playTpDrainSound() = 0;
};

class EffectController {
public:
  explicit EffectController(ClientSession&);
  ListenerRegistry<EffectView> listeners;

private:
  void onHazard(const EffectSpecServerPacket&);
  void hurtPlayer(int damage, int hp, int maxHp);

  ClientSession& session_;
};

}  // namespace pavrek
