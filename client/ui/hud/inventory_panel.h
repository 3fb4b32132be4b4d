#pragma once
#include "client/ui/hud/hud_panel.h"

namespace pavrek {

class InventoryPanel : public HudPanel {
public:
  explicit InventoryPanel(const UiContext& ui) : HudPanel(ui, "InventoryPanel") {}
};

}  // namespace pavrek
