#include "client/presenters/connection_presenter.h"

#include "client/net/client_session.h"
#include "client/ui/hud/chat_panel.h"
#include "client/ui/hud/hud_root.h"
#include "client/ui/hud/side_panel_host.h"
#include "client/ui/hud/status_panel.h"
#include "client/ui/toolkit/hud_cover_layer.h"

namespace pavrek {

ConnectionPresenter::ConnectionPresenter(ConnectionController& controller, ClientSession& session,
                                         const Callback<void()>& showTitleScreen, HudRoot& hud)
    : Presenter(hud), exitQuestion_(make<ExitConfirmBox>(hud.ui)), lossNotice_(make<MessageBox>(hud.ui)) {
  listenTo(controller.listeners, *this);
  onChange(*hud.statusPanel->exitPanel->cornerButton, [this] { exitQuestion_->open(*hud_.topLayer); });
  exitQuestion_->setOkAction([&session, showTitleScreen] {
    session.disconnect();
    showTitleScreen();
    return true;
  });
  lossNotice_->name = "ConnectionLost";
  lossNotice_->setOkAction([showTitleScreen] {
    showTitleScreen();
    return true;
  });
}

void ConnectionPresenter::showConnectionLost() {
  exitQuestion_->close();
  lossNotice_->setTitleAndMessage(DialogMessage::GAME_CONNECTION_LOST).open(*hud_.topLayer);
  // The server's last message often says why, so the chat and the middle of the screen stay visible.
  lossNotice_->setPosition(lossNotice_->x(), 0);
  hud_.sidePanelHost->showPanel(*hud_.sidePanelHost->chatPanel);
  hud_.covers->end(CoverKind::MAP_TRANSFER);  // no map will come
}

}  // namespace pavrek
