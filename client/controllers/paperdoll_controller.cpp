#include "client/controllers/paperdoll_controller.h"

#include "client/net/client_session.h"
#include "client/state/notice.h"
#include "client/state/session_state.h"
#include "protocol/packets/client/item.h"
#include "protocol/packets/server/item.h"

namespace pavrek {

namespace {

bool isWornInPairs(ItemType type) {
  return type == ItemType::RING || type == ItemType::ARMLET || type == ItemType::BRACER;
}

bool areEnough(const BaseStats& stats, const PubItemRecord& item) {
  return stats.str >= item.strRequirement && stats.intl >= item.intRequirement &&
         stats.wis >= item.wisRequirement && stats.agi >= item.agiRequirement &&
         stats.con >= item.conRequirement && stats.cha >= item.chaRequirement;
}

}  // namespace

PaperdollController::PaperdollController(ClientSession& session) : session_(session) {
  session.on<PaperdollReplyServerPacket>([this, &session](const auto& packet) {
    SessionState& state = session.state();
    state.viewedCharacter.icon = packet.icon;
    state.viewedCharacter.details = packet.details;
    state.viewedCharacter.equipment.setAll(packet.equipment);
    if (isOwnViewed()) state.equipment.setAll(packet.equipment);
    listeners.notifyListeners(&PaperdollView::openPaperdoll);
  });
  session.on<PaperdollAgreeServerPacket>([this, &session](const auto& packet) {
    change(packet.change, packet.stats);
    session.state().inventory.set(packet.itemId, packet.remainingAmount);
    setItem(packet.itemId, packet.itemId, packet.slotIndex > 0);
    listeners.notifyListeners(&PaperdollView::showPaperdoll);
  });
  session.on<PaperdollRemoveServerPacket>([this, &session](const auto& packet) {
    change(packet.change, packet.stats);
    session.state().inventory.add(packet.itemId, 1);
    setItem(packet.itemId, 0, packet.slotIndex > 0);
    if (isOwnViewed()) listeners.notifyListeners(&PaperdollView::showPaperdoll);
  });
  session.on<PaperdollPingServerPacket>(
      [&session](const auto& packet) { session.state().player.classId = packet.classId; });
}

bool PaperdollController::isOwnViewed() const {
  const SessionState& state = session_.state();
  return state.viewedCharacter.details.playerId == state.entities.ownPlayerId;
}

void PaperdollController::change(const AvatarChange& look, const EquipmentChangeStats& stats) {
  session_.state().entities.changeAppearance(look);
  session_.state().player.applyEquipmentChangeStats(stats);
}

void PaperdollController::setItem(int itemId, int wornId, bool second) {
  SessionState& state = session_.state();
  const ItemType type = session_.tables.getItem(itemId).type;
  state.equipment.setForItemType(type, wornId, second);
  if (isOwnViewed()) state.viewedCharacter.equipment.setForItemType(type, wornId, second);
}

void PaperdollController::requestPaperdoll(int playerId) {
  if (!session_.state().entities.findCharacter(playerId)) return;
  session_.send(PaperdollRequestClientPacket{.playerId = playerId});
}

void PaperdollController::equip(int itemId, bool second) {
  const EquipmentModel& worn = session_.state().equipment;
  const PubItemRecord& item = session_.tables.getItem(itemId);
  const ItemType type = item.type;
  if (!EquipmentModel::slotForItemType(type, second)) return session_.tell(Notice::EQUIP_WRONG_ITEM_TYPE);
  second = second && isWornInPairs(type);
  if (worn.isSlotUsedFor(type, second)) {
    second = !second;
    if (!isWornInPairs(type) || worn.isSlotUsedFor(type, second)) {
      return session_.tell(Notice::EQUIP_SLOT_TAKEN);
    }
  }
  if (isFitFor(item)) session_.send(PaperdollAddClientPacket{.itemId = itemId, .subSlot = second ? 1 : 0});
}

bool PaperdollController::isFitFor(const PubItemRecord& item) {
  const SessionState& state = session_.state();
  const MapCharacter* own = state.entities.getOwnCharacter();
  const auto refuse = [this](const auto&... notice) {
    listeners.notifyListeners(notice...);
    return false;
  };
  if (item.type == ItemType::ARMOR && own && item.gender != own->gender) {
    return refuse(&PaperdollView::wrongGender);
  }
  if (item.levelRequirement > state.player.progress.level) {
    return refuse(&PaperdollView::levelRequired, item.levelRequirement);
  }
  if (item.classRequirement > 0 && item.classRequirement != state.player.classId) {
    return refuse(&PaperdollView::classRequired, item.classRequirement);
  }
  return areEnough(state.player.baseStats, item) || refuse(&PaperdollView::statsRequired, item);
}

bool PaperdollController::canUnequip(int itemId, bool second) {
  const PubItemRecord& item = session_.tables.getItem(itemId);
  if (!isOwnViewed() || !EquipmentModel::slotForItemType(item.type, second)) return false;
  if (item.special != ItemSpecial::CURSED) return true;
  session_.tell(Notice::UNEQUIP_ITEM_CURSED);
  return false;
}

bool PaperdollController::unequip(int itemId, bool second) {
  if (!canUnequip(itemId, second)) return false;
  if (!session_.state().inventory.hasRoomFor(itemId)) {
    session_.tell(Notice::UNEQUIP_NO_INVENTORY_SPACE);
    return false;
  }
  session_.send(PaperdollRemoveClientPacket{.itemId = itemId, .subSlot = second ? 1 : 0});
  return true;
}

}  // namespace pavrek
