#pragma once
#include "client/ui/hud/hud_panel.h"

namespace pavrek {

class StatsPanel : public HudPanel {
public:
  explicit StatsPanel(const UiContext& ui) : HudPanel(ui, "StatsPanel") {}
};

}  // namespace pavrek
