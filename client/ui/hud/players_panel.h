#pragma once
#include "client/ui/hud/hud_panel.h"

namespace pavrek {

class PlayersPanel : public HudPanel {
public:
  explicit PlayersPanel(const UiContext& ui) : HudPanel(ui, "PlayersPanel") {}
};

}  // namespace pavrek
