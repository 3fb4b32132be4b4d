// Warps: the server moves the player to another place or map.
#pragma once
#include "client/state/session_state.h"
#include "framework/listeners.h"
#include "protocol/packets/server/movement.h"

namespace pavrek {

class ClientSession;

struct WarpView {
  virtual ~WarpView() = default;
  virtual void onWarpBegun() {}
  virtual void showMapDownload(int bytes) {}
  virtual void onWarpArrived() {}  // on the same map; MapEntities reports a new one
};

class WarpController {
public:
  explicit WarpController(ClientSession&);
  ListenerRegistry<WarpView> listeners;

  void acceptWarp(const MapFileContent&);  // the map that was missing
  void changeMap(const MapFileContent&);   // a new version of the current map

private:
  void request(const WarpRequestServerPacket&);
  void arrive(const WarpAgreeServerPacket&);
  void accept(int mapId);

  ClientSession& session_;
};

}  // namespace pavrek
