#include "client/ui/windows/bank_window.h"

#include "client/state/pub_data_repository.h"
#include "framework/text.h"

namespace pavrek {

using enum UiText;

BankWindow::BankWindow(const UiContext& context)
    : GameWindow(context),
      goldLabel(make<Label>("", textStyle(ui.skin))),
      depositEntry(make<MenuEntryButton>(ui, DialogMenuIcon::DEPOSIT, BUTTON_TITLE_BANK_DEPOSIT)),
      withdrawEntry(make<MenuEntryButton>(ui, DialogMenuIcon::WITHDRAW, BUTTON_TITLE_BANK_WITHDRAW)),
      upgradeEntry(make<MenuEntryButton>(ui, DialogMenuIcon::UPGRADE, BUTTON_TITLE_BANK_LOCKER_UPGRADE,
                                         BUTTON_MESSAGE_BANK_LOCKER_UPGRADE)) {
  name = "BankWindow";
  goldLabel->name = "goldLabel";
  const std::string gold = lower(ui.tables.goldName());
  depositEntry->message->setText(ui.texts.formatText("%s %s %s", TRANSFER, gold, TO_BANK_ACCOUNT));
  withdrawEntry->message->setText(ui.texts.formatText("%s %s %s", TAKE, gold, FROM_BANK_ACCOUNT));

  setPicture("BankWindow");
  pad(21, 18, 0, 19);
  add(goldLabel).padRight(13).padBottom(12).align(Align::RIGHT);
  row();
  add(entriesOf({depositEntry, withdrawEntry, upgradeEntry})).size(234, 125).padBottom(2);
  row();
  add(closingButton(*this, StandardButtonKind::CANCEL)).padLeft(4).expand();
}

}  // namespace pavrek
