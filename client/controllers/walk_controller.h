// Steps and turns.
#pragma once
#include <vector>

#include "framework/listeners.h"
#include "protocol/files/loaded_map.h"
#include "protocol/packets/server/movement.h"

namespace pavrek {

class ClientSession;
class BoardController;
class ChestController;
class DoorController;
class JukeboxController;
class LockerController;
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
  struct Neighbours {  // who know what to do with a tile that is walked into
    DoorController& doors;
    SitController& seats;
    ChestController& chests;
    LockerController& lockers;
    BoardController& boards;
    JukeboxController& jukeboxes;
  };
  WalkController(ClientSession&, const Neighbours&);
  ListenerRegistry<WalkView> listeners;

  // Called in every frame in which arrows are held: a step, a turn, or the use of what lies ahead. Of the
  // arrows, the last one pressed first, the first that leads somewhere counts. Only a new press leaves a
  // chair.
  void walk(const std::vector<Direction>& arrows, bool isNewPress);

private:
  bool leadsSomewhere(TilePoint) const;
  void go(Direction);
  void use(TilePoint);
  void turn(Direction);
  void step(Direction, TilePoint to);
  void onReply(const WalkReplyServerPacket&);
  void freeze(bool);

  ClientSession& session_;
  const Neighbours neighbours_;
};

}  // namespace pavrek
