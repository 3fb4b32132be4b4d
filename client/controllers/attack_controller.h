// Blows, the player's own and those of others, and spells that hit players.
#pragma once
#include "framework/clock.h"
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
  void warn(void (AttackView::*)());

  ClientSession& session_;
  Cooldown warningGate_;
};

}  // namespace pavrek
