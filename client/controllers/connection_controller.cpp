#include "client/controllers/connection_controller.h"

#include "client/net/client_session.h"
#include "protocol/data/protocol_constants.h"
#include "protocol/packets/client/entry.h"
#include "protocol/packets/server/entry.h"

namespace pavrek {

ConnectionController::ConnectionController(ClientSession& session) {
  session.on<ConnectFailedPacket>(
      [this](const auto&) { listeners.notifyListeners(&ConnectionView::showConnectFailed); });
  session.on<ConnectionLostPacket>([this, &session](const auto&) {
    session.disconnect();
    listeners.notifyListeners(&ConnectionView::showConnectionLost);
  });
  session.on<ConnectionPlayerServerPacket>([&session](const auto& ping) {
    session.setSequenceStart(pingSequenceStart(ping.firstSequenceValue, ping.secondSequenceValue));
    session.send(ConnectionPingClientPacket{});
  });
}

}  // namespace pavrek
