// NPCs: they come, walk, fight, talk and die; a click on one opens its service.
#pragma once
#include <string>

#include "framework/listeners.h"
#include "protocol/packets/server/npc.h"

namespace pavrek {

class ClientSession;

struct NpcView {
  virtual ~NpcView() = default;
  virtual void showNpcName(const std::string&) = 0;
  virtual void showKillStealProtected() {}
};

class NpcController {
public:
  explicit NpcController(ClientSession&);
  ListenerRegistry<NpcView> listeners;

  void interact(int npcIndex);

private:
  void onTurn(const NpcPlayerServerPacket&);
  void onHit(const NpcReplyServerPacket&);

  ClientSession& session;
};

}  // namespace pavrek
