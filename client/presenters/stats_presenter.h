// The character sheet, and how fast the character gains experience.
#pragma once
#include "client/presenters/presenter.h"
#include "client/state/inventory_model.h"
#include "client/state/player_character_model.h"
#include "client/ui/windows/performance_window.h"

namespace pavrek {

class StatSkillController;
class StatsPanel;
struct SessionState;

Performance performanceOf(const CharacterProgress&);

class StatsPresenter : Presenter, PlayerCharacterListener, InventoryListener {
public:
  StatsPresenter(StatSkillController&, SessionState&, HudRoot&);

private:
  void nameChanged(const std::string&) override;
  void guildRankNameChanged(const std::string&) override;
  void experienceChanged(const CharacterProgress&) override;
  void experienceGained(std::int64_t) override;
  void hpChanged(int hp, int maxHp) override;
  void tpChanged(int tp, int maxTp) override;
  void baseStatsChanged(const BaseStats&) override;
  void combatStatsChanged(const CombatStats&) override;
  void statPointsChanged(int) override;
  void skillPointsChanged(int) override;
  void karmaChanged(int) override;
  void weightChanged(const Weight&) override;
  void onEntryChanged(const InventoryEntry&) override;
  void onEntryRemoved(int itemId) override;

  StatsPanel& panel_;
  const std::shared_ptr<PerformanceWindow> performance_;
};

}  // namespace pavrek
