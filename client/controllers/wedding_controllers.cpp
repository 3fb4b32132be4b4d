#include "client/controllers/wedding_controllers.h"

#include "client/net/client_session.h"
#include "client/state/session_state.h"

namespace pavrek {

MarriageController::MarriageController(ClientSession& session) : session_(session) {
  session.on<MarriageOpenServerPacket>([this, &session](const auto& packet) {
    session.state().sessionId = packet.sessionId;
    listeners.notifyListeners(&MarriageView::showMarriageDialog);
  });
  session.on<MarriageReplyServerPacket>([this, &session](const auto& packet) {
    using Success = MarriageReplyServerPacket::ReplyCodeDataSuccess;
    if (const auto* success = as<Success>(packet.replyCodeData)) {
      session.state().inventory.setGold(success->goldAmount);
    }
    listeners.notifyListeners(&MarriageView::showMarriageReply, packet.replyCode);
  });
}

void MarriageController::sendRequest(MarriageRequestType type, const std::string& name) {
  if (name.empty()) return;
  session_.send(MarriageRequestClientPacket{
      .requestType = type, .sessionId = session_.state().sessionId, .name = name});
}

PriestController::PriestController(ClientSession& session) : session_(session) {
  session.on<PriestOpenServerPacket>([this, &session](const auto& packet) {
    session.state().sessionId = packet.sessionId;
    listeners.notifyListeners(&PriestView::showPriestDialog);
  });
  session.on<PriestRequestServerPacket>([this, &session](const auto& packet) {
    session.state().sessionId = packet.sessionId;
    listeners.notifyListeners(&PriestView::showMarriageQuestion, packet.partnerName);
  });
  session.on<PriestReplyServerPacket>([this](const auto& packet) {
    listeners.notifyListeners(&PriestView::showPriestReply, packet.replyCode);
  });
}

void PriestController::requestWedding(const std::string& partnerName) {
  session_.send(PriestRequestClientPacket{.sessionId = session_.state().sessionId, .name = partnerName});
}

void PriestController::acceptWedding() {
  session_.send(PriestAcceptClientPacket{.sessionId = static_cast<int>(session_.state().sessionId)});
}

void PriestController::confirmWedding() {
  session_.send(PriestUseClientPacket{.sessionId = session_.state().sessionId});
}

}  // namespace pavrek
