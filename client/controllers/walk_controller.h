// Steps and turns.
#pragma once
#include "framework/listeners.h"
#include "protocol/files/loaded_map.h"
#include "protocol/packets/server/movement.h"

namespace pavrek {

class ClientSession;
class DoorController;
class SitController;

struct WalkView {
  virtual ~WalkView() = default;
  virtual void showGhostNotice() = 0;  // somebody stands in the way
  virtual void showLevelRequired(int level) = 0;
  virtual void onAdminStep() = 0;  // through whatever was there
  virtual void playSound() = 0;    // the server has locked or freed the player's feet
};

class WalkController {
public:
  WalkController(ClientSession&, DoorController&, SitController&);
  ListenerRegistry<WalkView> listeners;

  // A key that is held calls this in every step of the frame: a step, a turn, or the use of what lies ahead.
  void walk(Direction);

private:
  void turn(Direction);
  void step(Direction, TilePoint to);
  void onReply(const WalkReplyServerPacket&);
  void freeze(bool);

  ClientSession& session;
  DoorController& doors;
  SitController& seats;
};

}  // namespace pavrek
