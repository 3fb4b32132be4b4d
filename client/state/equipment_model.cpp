#include "client/state/equipment_model.h"

namespace pavrek {

EquipmentModel::EquipmentModel()
    : listeners([this](EquipmentListener& listener) {
        for (int i = 0; i < slotCount; ++i) {
          const auto slot = static_cast<EquipmentSlot>(i);
          listener.onSlotChanged(slot, itemIn(slot));
        }
      }) {}

void EquipmentModel::setSlot(EquipmentSlot slot, int itemId) {
  if (itemIn(slot) == itemId) return;
  items_[static_cast<int>(slot)] = itemId;
  listeners.notifyListeners(&EquipmentListener::onSlotChanged, slot, itemId);
}

std::optional<EquipmentSlot> EquipmentModel::slotForItemType(ItemType type, bool second) {
  using enum EquipmentSlot;
  switch (type) {
    case ItemType::HAT: return HAT;
    case ItemType::NECKLACE: return NECKLACE;
    case ItemType::ARMOR: return ARMOR;
    case ItemType::WEAPON: return WEAPON;
    case ItemType::SHIELD: return SHIELD;
    case ItemType::BELT: return BELT;
    case ItemType::RING: return second ? RING_2 : RING_1;
    case ItemType::ARMLET: return second ? ARMLET_2 : ARMLET_1;
    case ItemType::BRACER: return second ? BRACER_2 : BRACER_1;
    case ItemType::GLOVES: return GLOVES;
    case ItemType::BOOTS: return BOOTS;
    case ItemType::ACCESSORY: return ACCESSORY;
    default: return {};
  }
}

bool EquipmentModel::isSlotUsedFor(ItemType type, bool second) const {
  const auto slot = slotForItemType(type, second);
  return slot && itemIn(*slot) != 0;
}

}  // namespace pavrek
