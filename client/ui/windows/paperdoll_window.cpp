#include "client/ui/windows/paperdoll_window.h"

#include "client/state/pub_data_repository.h"
#include "client/ui/toolkit/async_image.h"
#include "protocol/data/enum_table.h"

namespace pavrek {

namespace {

struct Place {  // from the window's lower left corner
  const char* name = "";
  float x = 0, y = 0, width = 0, height = 0;
};
using enum EquipmentSlot;
constexpr EnumTable<EquipmentSlot, Place> places{{
    {HAT, {"hat", 83, 214, 62, 60}},
    {NECKLACE, {"necklace", 148, 214, 62, 29}},
    {ARMOR, {"armor", 83, 108, 62, 104}},
    {WEAPON, {"weapon", 18, 108, 62, 104}},
    {SHIELD, {"shield", 148, 108, 62, 104}},
    {BELT, {"belt", 83, 77, 62, 29}},
    {RING_1, {"ring1", 148, 77, 29, 29}},
    {RING_2, {"ring2", 181, 77, 29, 29}},
    {ARMLET_1, {"armlet1", 148, 46, 29, 29}},
    {ARMLET_2, {"armlet2", 181, 46, 29, 29}},
    {BRACER_1, {"bracer1", 148, 15, 29, 29}},
    {BRACER_2, {"bracer2", 181, 15, 29, 29}},
    {GLOVES, {"gloves", 18, 46, 62, 60}},
    {BOOTS, {"boots", 83, 15, 62, 60}},
    {ACCESSORY, {"accessory", 51, 15, 29, 29}},
}};

}  // namespace

PaperdollWindow::PaperdollWindow(const UiContext& context)
    : CharacterInfoWindow(context, "PaperdollWindow0") {
  name = "PaperdollWindow";
  for (std::size_t i = 0; i < slots_.size(); i++) {
    const auto which = static_cast<EquipmentSlot>(i);
    const Place& place = places[which];
    const auto holder = slots_[i] = make<Container>();
    holder->name = place.name;
    holder->touchable = Touchable::ENABLED;
    holder->setBounds(place.x, place.y, place.width, place.height);
    addActor(holder);
    pavrek::onHover(*holder, [this, which] { onHover(which); });
    const auto takeOff = [this, which] {
      if (onRightClick(which)) ui.playSound(SoundEffect::DRAG_STOP);
    };
    onClick(*holder, takeOff, 1);
    dragAndDrop.addSource(
        *holder, {[this, which] { return lift(which); }, [this](DragPayload& dragged) { putBack(dragged); }});
  }
}

void PaperdollWindow::setGender(Gender gender) {
  setPicture(gender == Gender::MALE ? "PaperdollWindow1" : "PaperdollWindow0");
}

void PaperdollWindow::setItem(EquipmentSlot which, int itemId) {
  const DragPayload* dragged = dragAndDrop.payload();
  if (dragged && std::any_cast<EquipmentSlot>(dragged->data) == which) dragAndDrop.cancel();
  slot(which).setActor(itemId > 0 ? make<AsyncImage>(ui, ui.tables.getItem(itemId).graphicId) : nullptr);
}

std::optional<DragPayload> PaperdollWindow::lift(EquipmentSlot which) const {
  const ActorPtr picture = slot(which).actor();
  if (!picture || !canDrag(which)) return std::nullopt;
  picture->colour.a = 0.5f;
  ui.playSound(SoundEffect::DRAG_START);
  return DragPayload{picture, which};
}

void PaperdollWindow::putBack(const DragPayload& dragged) const {
  dragged.actor->colour.a = 1;
  ui.playSound(SoundEffect::DRAG_STOP);
  Container& home = slot(std::any_cast<EquipmentSlot>(dragged.data));
  if (!home.actor()) home.setActor(dragged.actor);
}

}  // namespace pavrek
