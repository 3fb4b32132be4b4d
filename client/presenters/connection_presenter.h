// The end of a game: the player leaves it, or the connection is lost.
#pragma once
#include "client/controllers/connection_controller.h"
#include "client/ui/toolkit/message_box.h"

namespace pavrek {

class ClientSession;
class HudRoot;

class ConnectionPresenter : ConnectionView {
public:
  ConnectionPresenter(ConnectionController&, ClientSession&, const Callback<void()>& showTitleScreen,
                      HudRoot&);

private:
  void showConnectionLost() override;

  HudRoot& hud_;
  const std::shared_ptr<MessageBox> exitQuestion_, lossNotice_;
  const Subscription subscription_;
};

}  // namespace pavrek
