// Keeps the picture of who is near complete: asks for those whom the server named but never described.
#pragma once
#include "client/state/session_state.h"

namespace pavrek {

class ClientSession;

// The server shows everybody anew when it is asked to, and when the player has a new map. Until then he may
// stand elsewhere than he sees.
void awaitView(SessionState&);
void showView(SessionState&, const NearbyInfo&);

class RangeController {
public:
  explicit RangeController(ClientSession&);

  void refresh();  // asks for everything anew

private:
  void askForUnknown();

  ClientSession& session_;
};

}  // namespace pavrek
