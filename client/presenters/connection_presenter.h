// The end of a game: the player leaves it, or the connection is lost.
#pragma once
#include "client/controllers/connection_controller.h"
#include "client/presenters/presenter.h"
#include "client/ui/toolkit/message_box.h"

namespace pavrek {

class ClientSession;

class ConnectionPresenter : Presenter, ConnectionView {
public:
  ConnectionPresenter(ConnectionController&, ClientSession&, const Callback<void()>& showTitleScreen,
                      HudRoot&);

private:
  void showConnectionLost() override;

  const std::shared_ptr<MessageBox> exitQuestion_, lossNotice_;
};

}  // namespace pavrek
