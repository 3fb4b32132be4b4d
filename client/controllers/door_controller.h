// Doors open for everybody or for those with a key, and close by themselves.
#pragma once
#include "framework/listeners.h"
#include "protocol/files/tile_point.h"

namespace pavrek {

class ClientSession;

struct DoorView {
  virtual ~DoorView() = default;
  virtual void openDoor(TilePoint) {}
  virtual void closeDoor(TilePoint) {}
};

class DoorController {
public:
  explicit DoorController(ClientSession&);
  ListenerRegistry<DoorView> listeners;

  void openDoor(TilePoint);

private:
  void onOpened(TilePoint);

  ClientSession& session_;
};

}  // namespace pavrek
