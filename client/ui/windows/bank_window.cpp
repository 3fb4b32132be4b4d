#include "client/ui/windows/bank_window.h"

#include "client/state/pub_data_repository.h"
#include "framework/text.h"

namespace pavrek {

using enum UiText;

BankWindow::BankWindow(const UiContext& context)
    : GameWindow(context),
      goldLabel(make<Label>("", textStyle(ui.skin))),
      depositEntry(make<MenuEntryButton>(ui, DialogMenuIcon::DEPOSIT)),
      withdrawEntry(make<MenuEntryButton>(ui, DialogMenuIcon::WITHDRAW)),
      upgradeEntry(make<MenuEntryButton>(ui, DialogMenuIcon::UPGRADE)) {
  name = "BankWindow";
  closesOnEscape = true;
  goldLabel->name = "goldLabel";
  setPicture("BankWindow");
  pad(21, 18, 0, 19);
  add(goldLabel).padRight(13).padBottom(12).align(Align::RIGHT);
  row();
  add(entriesOf({depositEntry, withdrawEntry, upgradeEntry})).size(234, 125).padBottom(2);
  row();
  add(closingButton(*this, StandardButtonKind::CANCEL)).padLeft(4).expand();
}

void BankWindow::writeTexts() {
  const TextData& texts = ui.texts;
  const std::string gold = lower(ui.tables.goldName());
  depositEntry->title->setText(texts.getText(BUTTON_TITLE_BANK_DEPOSIT));
  depositEntry->message->setText(texts.formatText("%s %s %s", TRANSFER, gold, TO_BANK_ACCOUNT));
  withdrawEntry->title->setText(texts.getText(BUTTON_TITLE_BANK_WITHDRAW));
  withdrawEntry->message->setText(texts.formatText("%s %s %s", TAKE, gold, FROM_BANK_ACCOUNT));
  upgradeEntry->title->setText(texts.getText(BUTTON_TITLE_BANK_LOCKER_UPGRADE));
  upgradeEntry->message->setText(texts.getText(BUTTON_MESSAGE_BANK_LOCKER_UPGRADE));
}

}  // namespace pavrek
