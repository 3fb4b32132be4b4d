#include "client/ui/toolkit/status_bar.h"

#include "client/ui/toolkit/labels.h"
#include "framework/clock.h"
#include "framework/groups.h"

namespace pavrek {

StatusBar::StatusBar(const UiContext& context)
    : ui_(context), label_(make<Label>("", textStyle(ui_.skin, 0x000000ff))) {
  name = "StatusBar";
  label_->name = "label";
  label_->setShortened(true);
  const auto addStrip = [this](const std::shared_ptr<Label>& text, const DrawablePtr& picture) -> Cell& {
    auto strip = make<Container>(text);
    strip->setBackground(picture);
    strip->pad(1, 0, -1, 0);
    return add(strip).size(picture->minWidth, picture->minHeight);
  };
  addStrip(label_, ui_.skin.drawable("StatusBar")).expand(1, 0).align(Align::LEFT);

  const auto clock = make<Label>(FrameClock::get().timeOfDay(), textStyle(ui_.skin, 0x000000ff));
  clock->name = "clock";
  clock->every(1, [&clock = *clock] { clock.setText(FrameClock::get().timeOfDay()); });
  addStrip(clock, ui_.skin.drawable("Clock"));
}

void StatusBar::show(UiText title, UiText message) { showText(title, ui_.texts.getText(message)); }

void StatusBar::showText(UiText title, const std::string& message) {
  showRaw(ui_.texts.getText(title), message);
}

void StatusBar::showRaw(const std::string& title, const std::string& message) {
  label_->setText(TextUtil::format("[ %s ] %s", title, message));
  clearTimers();
  after(5, [this] { label_->setText(""); });
}

}  // namespace pavrek
