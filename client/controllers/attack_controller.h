// Blows and spells that hit players, and spells that hit NPCs.
#pragma once
#include "framework/listeners.h"
#include "protocol/packets/server/fight.h"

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
  ClientSession& session;
};

}  // namespace pavrek
