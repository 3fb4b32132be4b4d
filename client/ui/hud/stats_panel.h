// The character sheet, with buttons to spend points on the base stats.
#pragma once
#include <string>
#include <vector>

#include "client/ui/hud/hud_panel.h"
#include "framework/button.h"
#include "protocol/packets/client/skill.h"

namespace pavrek {

// clang-format off
enum class StatField {
  STR, INT, WIS, AGI, CON, CHA, HP, TP, DAMAGE, ACCURACY, EVASION, ARMOR, NAME, LEVEL, GUILD_RANK, WEIGHT,
  STAT_POINTS, SKILL_POINTS, EXPERIENCE, TO_NEXT_LEVEL, GOLD, ALIGNMENT
};
// clang-format on

class StatsPanel : public HudPanel {
public:
  explicit StatsPanel(const UiContext&);
  void show(StatField, const std::string&);
  void show(StatField field, std::int64_t number) { show(field, std::to_string(number)); }
  void setRaiseButtonsVisible(bool);

  Callback<void(StatId)> onRaise;

private:
  std::vector<std::shared_ptr<Label>> labels_;  // by StatField
  std::vector<std::shared_ptr<Button>> raiseButtons_;
};

}  // namespace pavrek
