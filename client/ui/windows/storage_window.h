// What a chest or the locker holds. A click takes something out.
#pragma once
#include "client/state/service_states.h"
#include "client/ui/toolkit/dialog_window.h"
#include "client/ui/toolkit/selectable_list.h"

namespace pavrek {

struct StorageWindow : DialogWindow {
  StorageWindow(const UiContext&, StorageKind);
  const std::shared_ptr<SelectableList> list;
  const ActorPtr itemArea;  // where items are put in
};

}  // namespace pavrek
