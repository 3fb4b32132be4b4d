#include "framework/listeners.h"

#include <algorithm>

#include "framework/base.h"

namespace pavrek {

bool ListenerList::contains(const void* listener) const {
  return std::ranges::any_of(entries_->items(), [&](const auto& entry) { return *entry == listener; });
}

Subscription ListenerList::add(void* listener) {
  const auto entry = std::make_shared<void*>(listener);
  entries_->change().push_back(entry);
  return Subscription([entry, weak = std::weak_ptr(entries_)] {
    if (const auto list = weak.lock()) std::erase(list->change(), entry);
  });
}

void ListenerList::forEach(const std::function<void(void*)>& tell) {
  const auto list = entries_;  // a listener may destroy this registry
  list->forEach([&](void* listener) { guard("A listener", [&] { tell(listener); }); });
}

}  // namespace pavrek
