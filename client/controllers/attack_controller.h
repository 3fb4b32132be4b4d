// Blows, the player's own and those of others, and spells that hit players.
#pragma once
#include "framework/listeners.h"

namespace pavrek {

class ClientSession;

struct AttackView {
  virtual ~AttackView() = default;
  virtual void showOverWeight() = 0;
  virtual void showNoArrows() = 0;
};

class AttackController {
public:
  explicit AttackController(ClientSession&);
  ListenerRegistry<AttackView> listeners;

  void attack();  // whoever stands ahead

private:
  ClientSession& session_;
};

}  // namespace pavrek
