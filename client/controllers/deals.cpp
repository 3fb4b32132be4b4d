#include "client/controllers/deals.h"

#include "client/state/session_state.h"
#include "framework/clock.h"

namespace pavrek {

Deals::Deals(ClientSession& session) : session_(session) {
  session.everyFrame([this] { work(); });
}

TaskPtr Deals::inTurn(std::function<void()> deal) {
  TaskPtr task = waiting_.emplace_back(std::make_shared<TimerTask>(std::move(deal)));
  work();
  return task;
}

void Deals::expectAnswer() {
  constexpr std::int64_t patience = 3'000'000'000;
  answerDue_ = FrameClock::get().nanos + patience;
}

void Deals::work() {
  const bool isUnanswered = answerDue_ && FrameClock::get().nanos >= answerDue_;
  if (isUnanswered || !session_.isConnected() || session_.state().warp) {
    for (const TaskPtr& deal : waiting_) deal->cancel();
    waiting_.clear();
    answerDue_ = 0;
  }
  while (!waiting_.empty() && !answerDue_) {
    const TaskPtr deal = waiting_.front();
    waiting_.pop_front();
    deal->update();
  }
}

}  // namespace pavrek
