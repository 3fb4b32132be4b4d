// The player's bank account: depositing and withdrawing gold, and more room in the locker.
#pragma once
#include "client/ui/toolkit/game_window.h"
#include "client/ui/toolkit/menu_entry_button.h"

namespace pavrek {

struct BankWindow : GameWindow {
  explicit BankWindow(const UiContext&);
  const std::shared_ptr<Label> goldLabel;
  const std::shared_ptr<MenuEntryButton> depositEntry, withdrawEntry, upgradeEntry;

protected:
  void writeTexts() override;
};

}  // namespace pavrek
