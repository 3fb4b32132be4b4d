#include "client/presenters/stats_presenter.h"

#include <algorithm>

#include "client/controllers/stat_skill_controller.h"
#include "client/state/notice.h"
#include "client/state/session_state.h"
#include "client/ui/hud/hud_root.h"
#include "client/ui/hud/side_panel_host.h"
#include "client/ui/hud/stats_panel.h"
#include "client/ui/hud/status_panel.h"

namespace pavrek {

namespace {

const char* alignmentOf(int karma) {
  struct Alignment {
    int below;
    const char* name;
  };
  constexpr Alignment alignments[] = {{101, "Demonic"},  {501, "Doomed"}, {751, "Cursed"},   {901, "Evil"},
                                      {1100, "Neutral"}, {1250, "Good"},  {1500, "Blessed"}, {1900, "Saint"}};
  for (const auto& [below, name] : alignments) {
    if (karma < below) return name;
  }
  return "Pure";
}

}  // namespace

Performance performanceOf(const CharacterProgress& progress) {
  const auto hours = [](std::int64_t minutes) { return std::max<std::int64_t>(minutes / 60, 1); };
  const std::int64_t minutes = progress.minutesPlayed(), next = experienceAt(progress.level + 1);
  return {.total = progress.experience,
          .nextLevel = next,
          .needed = std::max<std::int64_t>(next - progress.experience, 0),
          .today = progress.gainedTotal,
          .perHour = progress.experience / hours(minutes),
          .perHourToday = progress.gainedTotal / hours(minutes - progress.usageMinutes),
          .bestKill = progress.bestGain,
          .lastKill = progress.lastGain};
}

StatsPresenter::StatsPresenter(StatSkillController& controller, SessionState& state, HudRoot& hud)
    : Presenter(hud), panel_(*hud.sidePanelHost->statsPanel), performance_(make<PerformanceWindow>(ui_)) {
  panel_.onRaise = [&controller](StatId stat) { controller.raise(stat); };
  onChange(*hud.statusPanel->performanceButton, [this, &progress = state.player.progress] {
    performance_->show(performanceOf(progress));
    dialogs_.open(*performance_);
  });
  panel_.show(StatField::GOLD, 0);
  listenTo(state.player.listeners, *this);
  listenTo(state.inventory.listeners, *this);
}

void StatsPresenter::nameChanged(const std::string& name) {
  panel_.show(StatField::NAME, TextUtil::capitalize(name));
}
void StatsPresenter::guildRankNameChanged(const std::string& rank) {
  panel_.show(StatField::GUILD_RANK, TextUtil::upperFirst(rank));
}

void StatsPresenter::experienceChanged(const CharacterProgress& progress) {
  panel_.show(StatField::LEVEL, progress.level);
  panel_.show(StatField::EXPERIENCE, progress.experience);
  panel_.show(StatField::TO_NEXT_LEVEL, performanceOf(progress).needed);
}

void StatsPresenter::experienceGained(std::int64_t gain) {
  tell(Notice::EXPERIENCE_GAINED, std::to_string(gain));
}

void StatsPresenter::hpChanged(int hp, int) { panel_.show(StatField::HP, hp); }
void StatsPresenter::tpChanged(int tp, int) { panel_.show(StatField::TP, tp); }

void StatsPresenter::baseStatsChanged(const BaseStats& stats) {
  panel_.show(StatField::STR, *stats.str);
  panel_.show(StatField::INT, *stats.intl);
  panel_.show(StatField::WIS, *stats.wis);
  panel_.show(StatField::AGI, *stats.agi);
  panel_.show(StatField::CON, *stats.con);
  panel_.show(StatField::CHA, *stats.cha);
}

void StatsPresenter::combatStatsChanged(const CombatStats& stats) {
  panel_.show(StatField::DAMAGE, TextUtil::format("%s - %s", *stats.minDamage, *stats.maxDamage));
  panel_.show(StatField::ACCURACY, *stats.accuracy);
  panel_.show(StatField::EVASION, *stats.evasion);
  panel_.show(StatField::ARMOR, *stats.armor);
}

void StatsPresenter::statPointsChanged(int points) {
  panel_.setRaiseButtonsVisible(points > 0);
  panel_.show(StatField::STAT_POINTS, points);
}
void StatsPresenter::skillPointsChanged(int points) { panel_.show(StatField::SKILL_POINTS, points); }
void StatsPresenter::karmaChanged(int karma) { panel_.show(StatField::ALIGNMENT, alignmentOf(karma)); }

void StatsPresenter::weightChanged(const Weight& weight) {
  panel_.show(StatField::WEIGHT, TextUtil::format("%s / %s", *weight.current, *weight.max));
}

void StatsPresenter::onEntryChanged(const InventoryEntry& entry) {
  if (entry.itemId == goldId) panel_.show(StatField::GOLD, entry.amount);
}
void StatsPresenter::onEntryRemoved(int itemId) {
  if (itemId == goldId) panel_.show(StatField::GOLD, 0);
}

}  // namespace pavrek
