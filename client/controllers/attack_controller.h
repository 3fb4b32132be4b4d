// Blows, the player's own and those of others, and spells that hurt players.
#pragma once
#include "framework/clock.h"

namespace pavrek {

class ClientSession;
enum class Notice;

class AttackController {
public:
  explicit AttackController(ClientSession&);

  void attack();  // whoever stands ahead

private:
  void warn(Notice);

  ClientSession& session_;
  Cooldown warningGate_;
};

}  // namespace pavrek
