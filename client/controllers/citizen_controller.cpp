#include "client/controllers/citizen_controller.h"

#include "client/controllers/visits.h"
#include "client/net/client_session.h"
#include "client/state/notice.h"
#include "client/state/session_state.h"
#include "protocol/packets/client/services.h"

namespace pavrek {

CitizenController::CitizenController(ClientSession& session) : session_(session) {
  onVisit<CitizenOpenServerPacket>(session, [this, &session](const auto& packet) {
    session.state().sessionId = packet.sessionId;
    session.state().citizenship = {
        .innHomeId = packet.homeId, .currentHomeId = packet.currentHomeId, .questions = packet.questions};
    listeners.notifyListeners(&CitizenView::showCitizenDialog);
  });
  session.on<CitizenReplyServerPacket>([&session](const auto& packet) {
    if (packet.questionsWrong > 0) {
      return session.tell(Notice::CITIZEN_TEST_FAILED, std::to_string(*packet.questionsWrong));
    }
    CitizenshipState& citizenship = session.state().citizenship;
    citizenship.currentHomeId = citizenship.innHomeId;
    session.tell(Notice::CITIZEN_TEST_PASSED);
  });
  session.on<CitizenRemoveServerPacket>([&session](const auto& packet) {
    if (packet.replyCode == CitizenUnsubscribeReply::NOT_CITIZEN) {
      session.tell(Notice::CITIZEN_NOT_OF_THIS_TOWN);
    } else if (packet.replyCode == CitizenUnsubscribeReply::UNSUBSCRIBED) {
      session.state().citizenship.currentHomeId = 0;
      session.tell(Notice::CITIZENSHIP_GIVEN_UP);
    }
  });
  session.on<CitizenRequestServerPacket>(
      [this](const auto& packet) { listeners.notifyListeners(&CitizenView::showSleepCost, packet.cost); });
  session.on<CitizenAcceptServerPacket>([this, &session](const auto& packet) {
    session.state().player.setHp(session.state().player.maxHp);
    session.state().inventory.setGold(packet.goldAmount);
    listeners.notifyListeners(&CitizenView::showSleeping);
  });
}

void CitizenController::requestSleep() {
  const SessionState& state = session_.state();
  session_.send(
      CitizenRequestClientPacket{.sessionId = state.sessionId, .homeId = state.citizenship.innHomeId});
}

bool CitizenController::sleep(std::int64_t price) {
  const SessionState& state = session_.state();
  if (!state.inventory.carries(goldId, price)) return session_.refuse(Notice::NOT_ENOUGH_GOLD);
  session_.send(
      CitizenAcceptClientPacket{.sessionId = state.sessionId, .homeId = state.citizenship.innHomeId});
  return true;
}

void CitizenController::answerQuestions(const std::vector<std::string>& answers) {
  const SessionState& state = session_.state();
  if (state.citizenship.currentHomeId != 0) return;
  session_.send(CitizenReplyClientPacket{
      .sessionId = state.sessionId, .homeId = state.citizenship.innHomeId, .answers = answers});
}

void CitizenController::unsubscribe() {
  session_.send(CitizenRemoveClientPacket{.homeId = session_.state().citizenship.innHomeId});
}

}  // namespace pavrek
