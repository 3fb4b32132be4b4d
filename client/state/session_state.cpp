#include "client/state/session_state.h"

namespace pavrek {

std::string SessionState::clickedNpcName() const {
  const MapNpc* npc = entities.getNpc(clickedNpc);
  return npc ? *tables_.getNpc(npc->id).name : "";
}

void SessionState::beginService(std::int64_t id) {
  sessionId = id;
  actionTimers.questionGate = {};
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

void SessionState::restAfterSpell(int casterId) {
  if (casterId == entities.ownPlayerId) actionTimers.actionGate.setFor(pauseAfter::cast);
}

}  // namespace pavrek
