#include "client/ui/windows/performance_window.h"

#include "client/ui/toolkit/buttons.h"
#include "client/ui/toolkit/icons.h"
#include "framework/image.h"

namespace pavrek {

namespace {

struct Row {
  UiText caption;
  std::int64_t Performance::*number;
  bool isMarked = false;
};
using P = Performance;
constexpr Row rows[] = {
    {UiText::PERFORMANCE_TOTAL_EXP, &P::total, true},   {UiText::PERFORMANCE_NEXT_LEVEL, &P::nextLevel, true},
    {UiText::PERFORMANCE_EXP_NEEDED, &P::needed, true}, {UiText::PERFORMANCE_TODAY_EXP, &P::today},
    {UiText::PERFORMANCE_TOTAL_AV_HOUR, &P::perHour},   {UiText::PERFORMANCE_TODAY_AV_HOUR, &P::perHourToday},
    {UiText::PERFORMANCE_BEST_KILL, &P::bestKill},      {UiText::PERFORMANCE_LAST_KILL, &P::lastKill}};

}  // namespace

PerformanceWindow::PerformanceWindow(const UiContext& context)
    : GameWindow(context), title_(make<Label>("", textStyle(ui.skin))) {
  constexpr int columns = 4;
  const auto newLabel = [this] { return make<Label>("", textStyle(ui.skin)); };
  name = "PerformanceWindow";
  closesOnEscape = true;
  setPicture(name);
  pad(13, 14, 9, 14);
  add(title_).span(columns).pad(0, 9, 15, 0).height(20).grow(1, 0);
  for (const Row& line : rows) {
    row();
    add(make<Image>(iconOf(ui.skin, QuestMarker::ACTIVE))).pad(0, 9, 0, 4);
    add(captions_.emplace_back(newLabel())).width(100);
    add(make<Image>(line.isMarked ? iconOf(ui.skin, QuestMarker::PROGRESS) : nullptr)).padRight(4);
    add(numbers_.emplace_back(newLabel())).expand(1, 0).align(Align::LEFT);
  }
  row();
  add(closingButton(*this, StandardButtonKind::OK)).span(columns).expand().align(Align::BOTTOM);
}

void PerformanceWindow::writeTexts() {
  title_->setText(ui.texts.getText(UiText::PERFORMANCE));
  for (std::size_t i = 0; i < captions_.size(); i++) captions_[i]->setText(ui.texts.getText(rows[i].caption));
}

void PerformanceWindow::show(const Performance& performance) {
  for (std::size_t i = 0; i < numbers_.size(); i++) numbers_[i]->setNumber(performance.*rows[i].number);
}

}  // namespace pavrek
