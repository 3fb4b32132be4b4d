// Messages and questions before the game, next to the picture of a sealed scroll.
#pragma once
#include "client/ui/toolkit/message_box.h"

namespace pavrek {

struct MenuMessageBox : MessageBox {
  explicit MenuMessageBox(const UiContext& ui) : MessageBox(ui, "MenuMessageBox") {
    closesOnEscape = true;
    messageLabel->setStyle(textStyle(ui.skin, TextColour::TITLE));
    pad(15, 18, 15, 18);
    cell(0).pad(10, 45, 15, 0);
    cell(1).pad(5);
  }
};

}  // namespace pavrek
