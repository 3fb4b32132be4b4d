// Health, experience and points that come back to the player or to others.
#pragma once

namespace pavrek {

class ClientSession;

class RecoverController {
public:
  explicit RecoverController(ClientSession&);
};

}  // namespace pavrek
