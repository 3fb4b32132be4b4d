#include "client/ui/menu/character_page.h"

#include "framework/groups.h"
#include "framework/input.h"

namespace pavrek {

namespace {

constexpr int slotCount = 3;
constexpr uint32_t textColour = 0xb4a08cff;

}  // namespace

CharacterSlot::CharacterSlot(const UiContext& ui)
    : loginButton(actionButton(ui, StandardButtonKind::LOGIN)),
      deleteButton(actionButton(ui, StandardButtonKind::DELETE)),
      nameLabel(make<Label>("", textStyle(ui.skin, textColour))),
      levelLabel(make<Label>("", textStyle(ui.skin, textColour))),
      preview(make<CharacterPreview>(ui)),
      staffSign(make<Image>(nullptr, false, Align::Bottom | Align::Right)),
      spyPicture(ui.skin.drawable("SpySign")),
      staffPicture(ui.skin.drawable("StaffSign")) {
  nameLabel->name = "nameLabel";
  nameLabel->setAlignment(Align::Centre, Align::Centre);
  levelLabel->name = "levelLabel";
  levelLabel->setAlignment(Align::Bottom | Align::Left, Align::Left);

  auto signs = make<Table>();
  signs->defaults().height(105);
  signs->add(levelLabel).width(50).pad(0, 5, 1, 0);
  signs->add(staffSign).width(45).padBottom(2);

  auto column = make<Table>();
  column->add(nameLabel).pad(20, 0, 11, 0).grow(1, 0);
  column->row();
  column->add(loginButton);
  column->row();
  column->add(deleteButton);

  setBackground(ui.skin.drawable("CharacterSlot"));
  pad(9, 27, 9, 25);
  add(groupOf(Group::Layers, {preview, signs})).padRight(35);
  add(column);
}

void CharacterSlot::show(const CharacterListEntry& character) {
  clear();
  nameLabel->setText(TextUtil::capitalize(*character.name));
  levelLabel->setNumber(character.level);
  preview->show(CharacterAppearanceKey::of(character));
  const AdminLevel level = character.admin;
  if (level == AdminLevel::SPY) staffSign->setDrawable(spyPicture);
  if (level >= AdminLevel::GUARDIAN && level <= AdminLevel::HIGH_GAME_MASTER) {
    staffSign->setDrawable(staffPicture);
  }
}

void CharacterSlot::clear() {
  nameLabel->setText("");
  levelLabel->setText("");
  preview->clear();
  staffSign->setDrawable(nullptr);
}

CharacterSelectionPanel::CharacterSelectionPanel(const UiContext& ui)
    : MenuPage(ui.skin, "PagePicture", 8),
      createButton(actionMenuButton(ui, LoginButtonKind::CREATE)),
      passwordButton(actionMenuButton(ui, LoginButtonKind::PASSWORD)) {
  name = "CharacterSelectionPanel";
  createButton->name = "createButton";
  passwordButton->name = "passwordButton";

  auto column = make<Table>();
  for (size_t i = 0; i < slotCount; i++) {
    const auto& slot = slots.emplace_back(make<CharacterSlot>(ui));
    const std::string number = std::to_string(i + 1);
    slot->name = "slot" + number;
    onChange(*slot->loginButton, [this, i] { choose(i, onLogin); });
    onChange(*slot->deleteButton, [this, i] { choose(i, onDelete); });
    onKey(*this, Key::Digit1 + static_cast<int>(i), [this, &ui, i] {
      ui.playSound(SoundEffect::BUTTON_CLICK);
      choose(i, onLogin);
    });
    column->add(slot).padBottom(1);
    column->row();
  }
  column->add(groupOf(Group::Horizontal, {createButton, passwordButton})).padTop(8).align(Align::Left);
  add(picture).align(Align::Bottom);
  add(column).expand();
}

void CharacterSelectionPanel::choose(size_t place, const Callback<void(const CharacterListEntry&)>& call) {
  if (place < characters.size()) call(CharacterListEntry(characters[place]));
}

void CharacterSelectionPanel::show(const std::vector<CharacterListEntry>& list) {
  characters = list;
  for (size_t i = 0; i < slotCount; i++) {
    if (i < characters.size()) {
      slots[i]->show(characters[i]);
    } else {
      slots[i]->clear();
    }
  }
}

void CharacterSelectionPanel::reset() {
  MenuPage::reset();
  show({});
}

}  // namespace pavrek
