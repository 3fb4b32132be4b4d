// Calls for the staff, and what the staff see: those calls, the belongings and numbers of others.
#pragma once
#include <string>

#include "framework/listeners.h"
#include "protocol/packets/server/admin.h"

namespace pavrek {

class ClientSession;

struct AdminInteractView {
  virtual ~AdminInteractView() = default;
  virtual void showHelpRequest(const std::string& name, const std::string& message) {}
  virtual void showReport(const std::string& name, const std::string& reported, const std::string& message) {}
  virtual void showCharacterInfo(const AdminInteractTellServerPacket&, const std::string& mapName) {}
  virtual void showCharacterItems(const AdminInteractListServerPacket&) {}
};

class AdminInteractController {
public:
  explicit AdminInteractController(ClientSession&);
  ListenerRegistry<AdminInteractView> listeners;

  void sendAdminMessage(const std::string& message);
  void reportPlayer(const std::string& name, const std::string& message);

private:
  void onCall(const AdminInteractReplyServerPacket&);
  std::string nameOfMap(int mapId);  // its number if it has none, or is not known here

  ClientSession& session_;
};

}  // namespace pavrek
