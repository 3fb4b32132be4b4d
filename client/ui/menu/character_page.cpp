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
      nameLabel_(make<Label>("", textStyle(ui.skin, textColour))),
      levelLabel_(make<Label>("", textStyle(ui.skin, textColour))),
      preview_(make<CharacterPreview>(ui)),
      staffSign_(make<Image>(nullptr, false, Align::BOTTOM | Align::RIGHT)),
      spyPicture_(ui.skin.drawable("SpySign")),
      staffPicture_(ui.skin.drawable("StaffSign")) {
  nameLabel_->name = "nameLabel";
  nameLabel_->setAlignment(Align::CENTRE, Align::CENTRE);
  levelLabel_->name = "levelLabel";
  levelLabel_->setAlignment(Align::BOTTOM | Align::LEFT, Align::LEFT);

  auto signs = make<Table>();
  signs->defaults().height(105);
  signs->add(levelLabel_).width(50).pad(0, 5, 1, 0);
  signs->add(staffSign_).width(45).padBottom(2);

  auto column = make<Table>();
  column->add(nameLabel_).pad(20, 0, 11, 0).grow(1, 0);
  column->row();
  column->add(loginButton);
  column->row();
  column->add(deleteButton);

  setBackground(ui.skin.drawable("CharacterSlot"));
  pad(9, 27, 9, 25);
  add(groupOf(Group::LAYERS, {preview_, signs})).padRight(35);
  add(column);
}

void CharacterSlot::show(const CharacterListEntry& character) {
  clear();
  nameLabel_->setText(TextUtil::capitalize(*character.name));
  levelLabel_->setNumber(character.level);
  preview_->show(CharacterAppearanceKey::of(character));
  const AdminLevel level = character.admin;
  if (level == AdminLevel::SPY) staffSign_->setDrawable(spyPicture_);
  if (level >= AdminLevel::GUARDIAN && level <= AdminLevel::HIGH_GAME_MASTER) {
    staffSign_->setDrawable(staffPicture_);
  }
}

void CharacterSlot::clear() {
  nameLabel_->setText("");
  levelLabel_->setText("");
  preview_->clear();
  staffSign_->setDrawable(nullptr);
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
    const auto& slot = slots_.emplace_back(make<CharacterSlot>(ui));
    const std::string number = std::to_string(i + 1);
    slot->name = "slot" + number;
    onChange(*slot->loginButton, [this, i] { choose(i, onLogin); });
    onChange(*slot->deleteButton, [this, i] { choose(i, onDelete); });
    onKey(*this, Key::DIGIT1 + static_cast<int>(i), [this, &ui, i] {
      ui.playSound(SoundEffect::BUTTON_CLICK);
      choose(i, onLogin);
    });
    column->add(slot).padBottom(1);
    column->row();
  }
  column->add(groupOf(Group::HORIZONTAL, {createButton, passwordButton})).padTop(8).align(Align::LEFT);
  add(picture_).align(Align::BOTTOM);
  add(column).expand();
}

void CharacterSelectionPanel::choose(size_t place, const Callback<void(const CharacterListEntry&)>& call) {
  if (place >= characters_.size()) return;
  const CharacterListEntry chosen = characters_[place];  // a copy: the call may change the list
  call(chosen);
}

void CharacterSelectionPanel::show(const std::vector<CharacterListEntry>& list) {
  characters_ = list;
  for (size_t i = 0; i < slotCount; i++) {
    if (i < characters_.size()) {
      slots_[i]->show(characters_[i]);
    } else {
      slots_[i]->clear();
    }
  }
}

void CharacterSelectionPanel::reset() {
  MenuPage::reset();
  show({});
}

}  // namespace pavrek
