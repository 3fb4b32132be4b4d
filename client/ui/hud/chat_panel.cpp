#include "client/ui/hud/chat_panel.h"

#include "client/ui/toolkit/labels.h"

namespace pavrek {

ChatPanel::ChatPanel(const UiContext& context)
    : HudPanel(context, "ChatPanel"), rows_(columnOf({})), scrollPanel_(make<ScrollPanel>(ui)) {
  scrollPanel_->scrollPane->setActor(rows_);
  pad(1);
  add(scrollPanel_).maxSize(-1, 99).grow().align(Align::TOP);
}

void ChatPanel::addLine(ChatTab tab, const ChatLine& line) {
  lines_.emplace_back(tab, line);
  const std::string text = line.sender.empty() ? line.message : line.sender + "  " + line.message;
  rows_->addActor(make<Label>(text, textStyle(ui.skin, 0x080000ff)));
  scrollPanel_->setScrollPercentY(1);
}

std::vector<std::string> ChatPanel::messages(ChatTab tab) const {
  std::vector<std::string> messages;
  for (const auto& [place, line] : lines_) {
    if (place == tab) messages.push_back(line.message);
  }
  return messages;
}

}  // namespace pavrek
