#include "client/controllers/deals.h"

#include "client/state/session_state.h"
#include "framework/clock.h"

namespace pavrek {

Deals::Deals(ClientSession& session) : session_(session) {
  session.everyFrame([this] { work(); });
}

void Deals::inTurn(std::function<void()> deal) {
  waiting_.push_back(std::move(deal));
  work();
}

void Deals::expectAnswer() {
  constexpr std::int64_t patience = 5'000'000'000;
  answerDue_ = FrameClock::get().nanos + patience;
}

void Deals::work() {
  if (!session_.isConnected() || session_.state().warp) {
    waiting_.clear();
    answerDue_ = 0;
  }
  while (!waiting_.empty() && FrameClock::get().nanos >= answerDue_) {
    const auto deal = std::move(waiting_.front());
    waiting_.pop_front();
    deal();
  }
}

}  // namespace pavrek
