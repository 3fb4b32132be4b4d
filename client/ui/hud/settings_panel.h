#pragma once
#include "client/ui/hud/hud_panel.h"

namespace pavrek {

class SettingsPanel : public HudPanel {
public:
  explicit SettingsPanel(const UiContext& ui) : HudPanel(ui, "SettingsPanel") {}
};

}  // namespace pavrek
