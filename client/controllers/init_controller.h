// The handshake, and what else the server sends in packets of the same type: lists of players, and files.
#pragma once
#include "framework/listeners.h"
#include "protocol/packets/server/entry.h"

namespace pavrek {

class ClientSession;
class ConnectionController;
class WarpController;
class WelcomeController;

struct InitView {
  virtual ~InitView() = default;
  virtual void showOutOfDate(const Version& required) = 0;
  virtual void showPermanentBan() = 0;
  virtual void showTemporaryBan(int minutes) = 0;
  virtual void connectionReady() = 0;  // logging in and creating accounts is possible now
};

class InitController {
public:
  InitController(ClientSession&, ConnectionController&, WelcomeController&, WarpController&);
  ListenerRegistry<InitView> listeners;

private:
  using Reply = InitInitServerPacket;
  void greet();
  void receive(const Reply&);
  void accept(const Reply::ReplyCodeDataOk&);
  void refuse(const Reply::ReplyCodeDataBanned&);
  void endConnection();  // after the greeting has been answered, this also reports a loss
  void receiveMap(InitReplyCode, const MapFileContent&);
  void receiveTable(InitReplyCode, const PubFileContent&);

  ClientSession& session_;
  ConnectionController& connection_;
  WelcomeController& welcome_;
  WarpController& warp_;
};

}  // namespace pavrek
