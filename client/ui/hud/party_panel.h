#pragma once
#include "client/ui/hud/hud_panel.h"

namespace pavrek {

class PartyPanel : public HudPanel {
public:
  explicit PartyPanel(const UiContext& ui) : HudPanel(ui, "PartyPanel") {}
};

}  // namespace pavrek
