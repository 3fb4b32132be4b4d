// NPCs: they come, walk, fight, talk and die; a click on one opens its service.
#pragma once
#include "protocol/packets/server/npc.h"

namespace pavrek {

class ClientSession;
class SpellController;

class NpcController {
public:
  NpcController(ClientSession&, SpellController&);

  void interact(int npcIndex);  // a spell that waits for a target is cast instead

private:
  void onUpdate(const NpcPlayerServerPacket&);
  void onHit(const NpcReplyServerPacket&);

  ClientSession& session_;
  SpellController& spells_;
};

}  // namespace pavrek
