#include "client/ui/toolkit/status_bar.h"

#include "client/ui/toolkit/labels.h"
#include "framework/groups.h"

namespace pavrek {

StatusBar::StatusBar(const UiContext& context)
    : ui(context), label(make<Label>("", textStyle(ui.skin, 0x000000ff))) {
  name = "StatusBar";
  label->name = "label";
  const DrawablePtr picture = ui.skin.drawable("StatusBar");
  auto strip = make<Container>(label);
  strip->setBackground(picture);
  strip->pad(1, 0, -1, 0);
  add(strip).size(picture->minWidth, picture->minHeight).expand(1, 0).align(Align::Left);
}

void StatusBar::show(UiText title, UiText message) { showText(title, ui.texts.getText(message)); }

void StatusBar::showText(UiText title, const std::string& message) {
  showRaw(ui.texts.getText(title), message);
}

void StatusBar::showRaw(const std::string& title, const std::string& message) {
  label->setText(TextUtil::format("[ %s ] %s", title, message));
  clearTimers();
  after(5, [this] { label->setText(""); });
}

}  // namespace pavrek
