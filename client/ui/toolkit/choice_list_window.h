// Keys to press one after another: the notes of an instrument, numbered from 1.
#pragma once
#include "client/ui/toolkit/game_window.h"

namespace pavrek {

struct ChoiceListWindow : GameWindow {
  explicit ChoiceListWindow(const UiContext&);
  Callback<void(int)> onChoice;
};

}  // namespace pavrek
