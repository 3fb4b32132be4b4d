// Fights in the arena: who waits, who is out and who wins.
#pragma once
#include <string>

#include "framework/listeners.h"
#include "protocol/files/tile_point.h"

namespace pavrek {

class ClientSession;

struct ArenaView {
  virtual ~ArenaView() = default;
  virtual void arenaLaunched(int players) {}
  virtual void showElimination(const std::string& killer, const std::string& victim, int kills) {}
  virtual void arenaWon(const std::string& winner) {}
  // The player did not get in and blocks the entrance; in the end the connection is closed.
  virtual void pleaseMoveNow(int ownPlayerId) {}
};

class ArenaController {
public:
  explicit ArenaController(ClientSession&);
  ListenerRegistry<ArenaView> listeners;

private:
  void clearEntrance();
  bool isOwnOn(TilePoint) const;

  ClientSession& session_;
};

}  // namespace pavrek
