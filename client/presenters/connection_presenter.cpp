#include "client/presenters/connection_presenter.h"

#include "client/net/client_session.h"
#include "client/ui/hud/hud_root.h"

namespace pavrek {

ConnectionPresenter::ConnectionPresenter(ConnectionController& controller, ClientSession& session,
                                         const Callback<void()>& showTitleScreen, HudRoot& hud)
    : hud(hud),
      exitQuestion(make<ExitConfirmBox>(hud.ui)),
      lossNotice(make<MessageBox>(hud.ui)),
      subscription(controller.listeners.subscribe(*this)) {
  onChange(*hud.statusPanel->exitPanel->cornerButton, [this] { exitQuestion->open(*this->hud.windowLayer); });
  exitQuestion->setOkAction([&session, showTitleScreen] {
    session.disconnect();
    showTitleScreen();
    return true;
  });
  lossNotice->name = "ConnectionLost";
  lossNotice->setOkAction([showTitleScreen] {
    showTitleScreen();
    return true;
  });
}

void ConnectionPresenter::showConnectionLost() {
  exitQuestion->close();  // nothing may lie over the notice
  for (const CoverKind kind : {CoverKind::MAP_TRANSFER, CoverKind::SLEEP}) hud.covers->end(kind);
  lossNotice->setTitleAndMessage(DialogMessage::GAME_CONNECTION_LOST).open(*hud.windowLayer);
}

}  // namespace pavrek
