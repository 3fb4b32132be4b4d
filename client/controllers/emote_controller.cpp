#include "client/controllers/emote_controller.h"

#include "client/net/client_session.h"
#include "client/state/session_state.h"
#include "protocol/packets/client/gesture.h"
#include "protocol/packets/server/gesture.h"

namespace pavrek {

EmoteController::EmoteController(ClientSession& session) : session_(session) {
  session.on<EmotePlayerServerPacket>([this, &session](const auto& packet) {
    if (session.state().entities.noteUnknownCharacter(packet.playerId)) return;
    listeners.notifyListeners(&EmoteView::showEmote, packet.emote, packet.playerId);
  });
}

void EmoteController::emote(Emote emote) {
  SessionState& state = session_.state();
  if (!state.entities.getOwnCharacter() || !state.actionTimers.emoteGate.tryStart(pauseAfter::emote)) return;
  listeners.notifyListeners(&EmoteView::showEmote, emote, state.entities.ownPlayerId);
  session_.send(EmoteReportClientPacket{.emote = emote});
}

}  // namespace pavrek
