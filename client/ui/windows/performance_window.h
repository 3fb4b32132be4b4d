// How fast the player gains experience.
#pragma once
#include <cstdint>
#include <vector>

#include "client/ui/toolkit/game_window.h"
#include "framework/label.h"

namespace pavrek {

struct Performance {  // in experience
  std::int64_t total, nextLevel, needed, today, perHour, perHourToday, bestKill, lastKill;
};

class PerformanceWindow : public GameWindow {
public:
  explicit PerformanceWindow(const UiContext&);
  void show(const Performance&);

protected:
  void writeTexts() override;

private:
  const std::shared_ptr<Label> title_;
  std::vector<std::shared_ptr<Label>> captions_, numbers_;
};

}  // namespace pavrek
