// Failed and lost connections, and the server's pings.
#pragma once
#include "framework/listeners.h"

namespace pavrek {

class ClientSession;

struct ConnectionView {
  virtual ~ConnectionView() = default;
  virtual void showConnectFailed() {}
  virtual void showConnectionLost() = 0;  // the session has been disconnected already
};

class ConnectionController {
public:
  explicit ConnectionController(ClientSession&);
  ListenerRegistry<ConnectionView> listeners;
};

}  // namespace pavrek
