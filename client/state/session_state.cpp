#include "client/state/session_state.h"

namespace pavrek {

bool SessionState::beginVisit(int family, const Host& host) {
  if (warp) return false;
  Visit& visit = visits[family];
  if (visit.host != host) visit = {host};
  return visit.gate.tryStart(pauseAfter::question);
}

bool SessionState::answerVisit(int family) {
  const auto visit = visits.find(family);
  if (visit == visits.end()) return !warp;  // a server may open what nobody asked for
  if (warp || visit->second.host == Host()) {
    visits.erase(visit);
    return false;
  }
  visit->second.gate = {};
  if (const int* npc = std::get_if<int>(&visit->second.host)) hostNpc = *npc;
  return true;
}

void SessionState::leaveVisits() {
  // Whoever was asked in the last seconds may still answer. Others had nothing to say.
  std::erase_if(visits, [](const auto& visit) { return visit.second.gate.isFree(); });
  for (auto& [family, visit] : visits) visit.host = {};
}

std::string SessionState::hostName() const {
  const MapNpc* npc = entities.getNpc(hostNpc);
  return npc ? *tables_.getNpc(npc->id).name : "";
}

Receivable SessionState::canReceive(int itemId) const {
  if (!inventory.hasRoomFor(itemId)) return Receivable::NO_ROOM;
  const int weight = player.weight.current + tables_.getItem(itemId).weight;
  return weight > player.weight.max ? Receivable::TOO_HEAVY : Receivable::YES;
}

void SessionState::wear(EquipmentSlot slot, int itemId) {
  equipment.setSlot(slot, itemId);
  if (isOwnPaperdollViewed()) viewedCharacter.equipment.setSlot(slot, itemId);
}

bool SessionState::isHeld() const {
  // Until the answer about a seat the player may sit already, though he sees himself standing.
  return warp || actionTimers.frozen || !actionTimers.sitGate.isFree();
}

void SessionState::restAfterSpell(int casterId) {
  if (casterId == entities.ownPlayerId) actionTimers.actionGate.setFor(pauseAfter::cast);
}

}  // namespace pavrek
