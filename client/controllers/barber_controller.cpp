#include "client/controllers/barber_controller.h"

#include <algorithm>

#include "client/net/client_session.h"
#include "client/state/session_state.h"
#include "protocol/packets/client/services.h"

namespace pavrek {

BarberController::BarberController(ClientSession& session) : session_(session) {
  session.on<BarberOpenServerPacket>([this, &session](const auto& packet) {
    session.state().sessionId = packet.sessionId;
    ordered_.reset();
    listeners.notifyListeners(&BarberView::showBarberWindow);
  });
  session.on<BarberAgreeServerPacket>([this, &session](const auto& packet) {
    session.state().entities.changeAppearance(packet.change);
    session.state().inventory.setGold(packet.gold);
    listeners.notifyListeners(&BarberView::showHaircutDone);
  });
}

int BarberController::haircutPrice() const {
  constexpr int pricePerLevel = 200;
  return pricePerLevel * std::max(session_.state().player.progress.level, 1);
}

bool BarberController::canPayHaircut() const {
  return session_.state().inventory.carries(goldId, haircutPrice());
}

void BarberController::buyHaircut(int hairStyle, int hairColor) {
  const SessionState& state = session_.state();
  const MapCharacter* own = state.entities.getOwnCharacter();
  if (!own || hairStyle < 0 || hairStyle > lastHairStyle || hairColor < 0 || hairColor > lastHairColour)
    return;
  const std::pair chosen(hairStyle, hairColor);
  const bool isSame = chosen == std::pair(int(own->hairStyle), int(own->hairColor));
  if (isSame || chosen == ordered_ || !canPayHaircut()) return;
  ordered_ = chosen;
  session_.send(
      BarberBuyClientPacket{.hairStyle = hairStyle, .hairColor = hairColor, .sessionId = state.sessionId});
}

}  // namespace pavrek
