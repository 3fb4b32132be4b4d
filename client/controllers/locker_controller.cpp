#include "client/controllers/locker_controller.h"

#include "client/controllers/carrying.h"
#include "client/net/client_session.h"
#include "client/state/notice.h"
#include "protocol/packets/client/storage.h"
#include "protocol/packets/server/storage.h"

namespace pavrek {

LockerController::LockerController(ClientSession& session) : session_(session) {
  session.on<LockerOpenServerPacket>([this, &session](const auto& packet) {
    session.state().locker.coords = packet.lockerCoords;
    listeners.notifyListeners(&LockerView::showLockerOpened);
    show(packet.lockerItems);
  });
  session.on<LockerReplyServerPacket>([this, &session](const auto& packet) {
    session.state().inventory.set(packet.depositedItem.id, packet.depositedItem.amount);
    session.state().player.setWeight(packet.weight);
    show(packet.lockerItems);
  });
  session.on<LockerGetServerPacket>([this, &session](const auto& packet) {
    session.state().inventory.add(packet.takenItem.id, packet.takenItem.amount);
    session.state().player.setWeight(packet.weight);
    show(packet.lockerItems);
  });
}

void LockerController::show(const std::vector<ItemThreeAmount>& items) {
  session_.state().locker.items = items;
  listeners.notifyListeners(&LockerView::showLocker, items);
}

void LockerController::openLocker(TilePoint tile) {
  SessionState& state = session_.state();
  const MapCharacter* own = state.entities.getOwnCharacter();
  if (state.entities.map().tileSpecAt(tile) != TileSpec::BANK_VAULT) return;
  if (!own || distance(own->coords, tile) > 1 || !state.locker.gate.tryStart(pauseAfter::opening)) return;
  session_.send(LockerOpenClientPacket{.coords = {.x = tile.x, .y = tile.y}});
}

bool LockerController::canAddItem(int itemId) {
  const SessionState& state = session_.state();
  if (!state.locker.coords) return false;
  if (itemId != goldId) return state.inventory.carries(itemId);
  session_.tell(Notice::LOCKER_NO_GOLD);
  return false;
}

void LockerController::addItem(int itemId, std::int64_t amount) {
  const SessionState& state = session_.state();
  if (!canAddItem(itemId) || !canGive(state, itemId, amount)) return;
  session_.send(LockerAddClientPacket{.coords = *state.locker.coords, .item = asMuchAsFits(itemId, amount)});
}

void LockerController::takeItem(int itemId) {
  const SessionState& state = session_.state();
  const ItemStore& locker = state.locker;
  if (!locker.coords || locker.getAmount(itemId) < 1 ||
      !canReceive(session_, itemId, Notice::STORAGE_NO_INVENTORY_SPACE, Notice::ITEM_REFUSED_AS_TOO_HEAVY))
    return;
  session_.send(LockerTakeClientPacket{.coords = *locker.coords, .itemId = itemId});
}

}  // namespace pavrek
