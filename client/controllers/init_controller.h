// The handshake, and what else the server answers with the same packet: files, maps and lists of players.
#pragma once
#include "framework/listeners.h"
#include "protocol/packets/server/entry.h"

namespace pavrek {

class ClientSession;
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
  InitController(ClientSession&, WelcomeController&, WarpController&);
  ListenerRegistry<InitView> listeners;

private:
  using Reply = InitInitServerPacket;
  void greet();
  void accept(const Reply::ReplyCodeDataOk&);
  void refuse(const Reply::ReplyCodeDataBanned&);
  void receive(InitReplyCode, const MapFileContent&);
  void receive(InitReplyCode, const PubFileContent&);

  ClientSession& session;
  WelcomeController& welcome;
  WarpController& warp;
};

}  // namespace pavrek
