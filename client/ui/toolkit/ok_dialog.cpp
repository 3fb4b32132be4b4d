#include "client/ui/toolkit/ok_dialog.h"

namespace pavrek {

OkDialog::OkDialog(const UiContext& context)
    : GameWindow(context),
      okButton(closingButton(*this, StandardButtonKind::OK)),
      cancelButton(closingButton(*this, StandardButtonKind::CANCEL)),
      buttonRow(groupOf(Group::Horizontal, {okButton, cancelButton}, 2)) {
  // Before the button closes the window
  onChange(
      *okButton,
      [this](Event& event) {
        openedAnew = false;
        if (!accepted() || openedAnew) event.cancel();
      },
      true);
}

void OkDialog::open(Actor& layer) {
  openedAnew = true;
  GameWindow::open(layer);
}

}  // namespace pavrek
