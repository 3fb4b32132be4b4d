// What controllers ask before items change hands.
#pragma once
#include <algorithm>

#include "client/state/session_state.h"
#include "framework/listeners.h"
#include "protocol/data/number_codec.h"

namespace pavrek {

struct CarryView {  // of everything that gives items to the player
  virtual ~CarryView() = default;
  virtual void showNoInventorySpace() = 0;
  virtual void showTooHeavy() = 0;
};

// Room and weight for one more of them; else the listeners are told.
template <class View>
bool canReceive(const SessionState& state, ListenerRegistry<View>& listeners, int itemId) {
  const Receivable answer = state.canReceive(itemId);
  if (answer == Receivable::NO_ROOM) listeners.notifyListeners(&View::showNoInventorySpace);
  if (answer == Receivable::TOO_HEAVY) listeners.notifyListeners(&View::showTooHeavy);
  return answer == Receivable::YES;
}

inline bool canGive(const SessionState& state, int itemId, std::int64_t amount) {
  return amount > 0 && state.inventory.carries(itemId, amount);
}

inline ItemThreeAmount asMuchAsFits(int itemId, std::int64_t amount) {  // into one packet
  return {.id = itemId, .amount = static_cast<int>(std::min(amount, protocol::NumberCodec::largest[3]))};
}

}  // namespace pavrek
