#include "client/controllers/deals.h"

#include "client/state/session_state.h"
#include "framework/clock.h"

namespace pavrek {

Deals::Deals(ClientSession& session) : session_(session) {
  session.everyFrame([this] { work(); });
}

TaskPtr Deals::inTurn(std::function<void()> deal, bool isSafe) {
  const TaskPtr task = std::make_shared<TimerTask>(std::move(deal));
  waiting_.push_back({task, isSafe});
  work();
  return task;
}

void Deals::expectAnswer() {
  constexpr std::int64_t patience = 3'000'000'000;
  answerDue_ = FrameClock::get().nanos + patience;
}

void Deals::work() {
  const bool isUnanswered = answerDue_ && FrameClock::get().nanos >= answerDue_;
  const bool isOver = !session_.isConnected(), isLeaving = session_.state().warp.has_value();
  if (isUnanswered || isOver || isLeaving) {
    for (const auto& [deal, isSafe] : waiting_) {
      if (isOver || !isSafe) deal->cancel();
    }
    answerDue_ = 0;
  }
  while (!waiting_.empty() && !answerDue_ && !isLeaving) {
    const TaskPtr deal = waiting_.front().deal;
    waiting_.pop_front();
    deal->update();
  }
}

}  // namespace pavrek
