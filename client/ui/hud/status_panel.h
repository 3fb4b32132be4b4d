// The rail above the world: how the player's character is doing, and the way out of the game.
#pragma once
#include "client/ui/toolkit/fill_bar.h"
#include "client/ui/toolkit/hover_panels.h"

namespace pavrek {

class ValueBar : public FillBar {  // a click shows its numbers, the next one hides them
public:
  ValueBar(const UiContext&, StatBar);
  void setValue(std::int64_t current, std::int64_t maximum);

  void draw(Batch&, float x, float y, float parentAlpha) override;

private:
  const std::shared_ptr<Label> numbers_;
  const std::shared_ptr<Container> caption_;
};

class StatusPanel : public Table {
public:
  explicit StatusPanel(const UiContext&);

  const std::shared_ptr<Button> performanceButton, questBookButton;
  const std::shared_ptr<ValueBar> hpBar, tpBar, spBar, experienceBar;
  const std::shared_ptr<TwoStateImagePanel> exitPanel;
};

}  // namespace pavrek
