// Emotes, the player's own and those of others.
#pragma once
#include "framework/listeners.h"
#include "protocol/packets/records.h"

namespace pavrek {

class ClientSession;

struct EmoteView {
  virtual ~EmoteView() = default;
  virtual void showEmote(Emote, int playerId) {}
};

class EmoteController {
public:
  explicit EmoteController(ClientSession&);
  ListenerRegistry<EmoteView> listeners;

  void emote(Emote);

private:
  ClientSession& session_;
};

}  // namespace pavrek
