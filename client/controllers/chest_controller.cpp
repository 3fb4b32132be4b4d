#include "client/controllers/chest_controller.h"

#include "client/controllers/carrying.h"
#include "client/net/client_session.h"
#include "protocol/packets/client/storage.h"
#include "protocol/packets/server/storage.h"

namespace pavrek {

ChestController::ChestController(ClientSession& session) : session_(session) {
  session.on<ChestOpenServerPacket>([this, &session](const auto& packet) {
    session.state().chest.coords = packet.coords;
    listeners.notifyListeners(&ChestView::showChestOpened);
    show(packet.items);
  });
  session.on<ChestReplyServerPacket>([this, &session](const auto& packet) {
    session.state().inventory.set(packet.addedItemId, packet.remainingAmount);
    session.state().player.setWeight(packet.weight);
    show(packet.items);
  });
  session.on<ChestGetServerPacket>([this, &session](const auto& packet) {
    session.state().inventory.add(packet.takenItem.id, packet.takenItem.amount);
    session.state().player.setWeight(packet.weight);
    show(packet.items);
  });
  session.on<ChestAgreeServerPacket>([this](const auto& packet) { show(packet.items); });
  session.on<ChestSpecServerPacket>([this](const auto&) { session_.tell(Notice::CHEST_FULL); });
  session.on<ChestCloseServerPacket>([this, &session](const auto& packet) {
    constexpr int keyBytes = 2;  // instead of a key a broken chest sends a letter
    if (packet.wire.byteSize < keyBytes) return session_.tell(Notice::CHEST_BROKEN);
    tellLocked(session_, session.tables.findKeyItemId(*packet.key), Notice::CHEST_NEEDS_KEY,
               Notice::CHEST_LOCKED);
  });
}

void ChestController::show(const std::vector<ItemThreeAmount>& items) {
  session_.state().chest.items = items;
  listeners.notifyListeners(&ChestView::showChest, items);
}

void ChestController::openChest(TilePoint tile) {
  SessionState& state = session_.state();
  const LoadedMap& map = state.entities.map();
  const MapCharacter* own = state.entities.getOwnCharacter();
  if (map.tileSpecAt(tile) != TileSpec::CHEST || !own || distance(own->coords, tile) > 1) return;
  if (!state.chest.gate.tryStart(pauseAfter::opening)) return;
  const MapItemSpawn* content = valueAt(map.itemSpawns, tile);
  if (content && content->key > 0) {
    const int keyItemId = session_.tables.findKeyItemId(content->key);
    if (!state.inventory.carries(keyItemId)) {
      return tellLocked(session_, keyItemId, Notice::CHEST_NEEDS_KEY, Notice::CHEST_LOCKED);
    }
  }
  session_.send(ChestOpenClientPacket{.coords = {.x = tile.x, .y = tile.y}});
}

bool ChestController::canAddItem(int itemId) {
  const SessionState& state = session_.state();
  if (!state.chest.coords || !state.inventory.carries(itemId)) return false;
  if (session_.tables.getItem(itemId).special != ItemSpecial::LORE) return true;
  session_.tell(Notice::ITEM_STAYS_WITH_OWNER);
  return false;
}

void ChestController::addItem(int itemId, std::int64_t amount) {
  const SessionState& state = session_.state();
  if (!canAddItem(itemId) || !canGive(state, itemId, amount)) return;
  session_.send(ChestAddClientPacket{.coords = *state.chest.coords, .item = asMuchAsFits(itemId, amount)});
}

void ChestController::takeItem(int itemId) {
  const SessionState& state = session_.state();
  const ItemStore& chest = state.chest;
  if (!chest.coords || chest.getAmount(itemId) < 1 ||
      !canReceive(session_, itemId, Notice::STORAGE_NO_INVENTORY_SPACE, Notice::ITEM_REFUSED_AS_TOO_HEAVY))
    return;
  session_.send(ChestTakeClientPacket{.coords = *chest.coords, .itemId = itemId});
}

}  // namespace pavrek
