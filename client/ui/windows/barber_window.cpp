#include "client/ui/windows/barber_window.h"

namespace pavrek {

BarberWindow::BarberWindow(const UiContext& context, int lastHairStyle)
    : GameWindow(context),
      styleEntry_(make<MenuEntryButton>(ui, DialogMenuIcon::HAIR_STYLE)),
      colourEntry_(make<MenuEntryButton>(ui, DialogMenuIcon::HAIR_DYE)),
      buyEntry_(make<MenuEntryButton>(ui, DialogMenuIcon::OK)),
      preview_(make<CharacterPreview>(ui)) {
  name = "BarberWindow";
  closesOnEscape = true;
  styleEntry_->name = "styleEntry";
  colourEntry_->name = "colourEntry";
  buyEntry_->name = "buyEntry";
  const auto chooseNext = [this](MenuEntryButton& entry, int CharacterAppearanceKey::*what, int last) {
    onChange(entry, [this, what, last] {
      ui.playSound(SoundEffect::TEXT_FIELD_FOCUS);
      CharacterAppearanceKey look = preview_->appearance();
      look.*what = look.*what < last ? look.*what + 1 : 0;
      show(look);
    });
  };
  chooseNext(*styleEntry_, &CharacterAppearanceKey::hairStyle, lastHairStyle);
  chooseNext(*colourEntry_, &CharacterAppearanceKey::hairColour, hairColours - 1);
  onChange(*buyEntry_, [this] { onBuy(); });

  setPicture(name);
  pad(14, 15, 12, 17);
  add(entriesOf({styleEntry_, colourEntry_, buyEntry_})).width(180).padRight(14).expand(0, 1);
  add(preview_).grow();
  row();
  add(closingButton(*this, StandardButtonKind::CANCEL)).span(2).pad(12, 0, 1, 3).align(Align::RIGHT);
}

void BarberWindow::writeTexts() {
  styleEntry_->title->setText(ui.texts.getText(UiText::CHANGE_MODEL));
  colourEntry_->title->setText(ui.texts.getText(UiText::CHANGE_COLOR));
  buyEntry_->title->setText(ui.texts.getText(UiText::BUY_HAIR_STYLE));
}

void BarberWindow::setPrice(const std::string& price) { buyEntry_->message->setText(price); }

void BarberWindow::show(CharacterAppearanceKey look) {
  look.hat = 0;
  preview_->show(look);
  styleEntry_->message->setText(ui.texts.formatText("%s: %s", UiText::CURRENT, look.hairStyle));
  colourEntry_->message->setText(
      ui.texts.formatText("%s: %s", UiText::CURRENT, hairColourName(look.hairColour)));
}

}  // namespace pavrek
