// Sitting down on the floor and on chairs, and standing up.
#pragma once
#include "protocol/files/tile_point.h"

namespace pavrek {

class ClientSession;

class SitController {
public:
  explicit SitController(ClientSession&);

  void sitOnFloor();           // who sits there already stands up
  void sitOnChair(TilePoint);  // who sits on one already stands up

private:
  ClientSession& session_;
};

}  // namespace pavrek
