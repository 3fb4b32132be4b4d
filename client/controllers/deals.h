// What the player does with things reaches the server one by one: only the answer to one shows what is left
// for the next. So nothing is sold twice on a slow line, however fast the player clicks. What waits is
// dropped when he is moved to another place, and when the one before it gets no answer.
//
//   deals.inTurn([=, this] { if (canDrop(itemId)) deals.ask(ItemDropClientPacket{...}); });
//   deals.onAnswer<ItemDropServerPacket>([](const auto& packet) { ... });
#pragma once
#include <cstdint>
#include <deque>
#include <functional>

#include "client/net/client_session.h"
#include "framework/tasks.h"

namespace pavrek {

class Deals {
public:
  explicit Deals(ClientSession&);

  // Now, or when those before it are done. Until then it can be cancelled. One that is safe, whatever became
  // of those before it, is not dropped for want of their answers, and waits until the player has arrived.
  TaskPtr inTurn(std::function<void()> deal, bool isSafe = false);
  // The same with a certain shop, chest or player, which `find` finds in the state, as
  // &SessionState::sessionId does. When it finds another one by then, the deal is dropped.
  template <class Find> TaskPtr inTurn(Find find, std::function<void()> deal, bool isSafe = false) {
    const auto ifMeant = [this, find, meant = std::invoke(find, session_.state()), deal = std::move(deal)] {
      if (std::invoke(find, session_.state()) == meant) deal();
    };
    return inTurn(ifMeant, isSafe);
  }
  template <class Packet> void ask(const Packet& packet) {
    session_.send(packet);
    expectAnswer();
  }
  template <class Packet> void onAnswer(std::function<void(const Packet&)> handler) {
    session_.on<Packet>([this, handler = std::move(handler)](const Packet& packet) {
      finish();
      handler(packet);
    });
  }
  void finish() { answerDue_ = 0; }  // the one that was asked for last: the next may follow

private:
  void expectAnswer();
  void work();

  struct Waiting {
    TaskPtr deal;
    bool isSafe;
  };

  ClientSession& session_;
  std::deque<Waiting> waiting_;
  std::int64_t answerDue_ = 0;  // by the frame clock: some refusals are silent; 0: none is
};

}  // namespace pavrek
