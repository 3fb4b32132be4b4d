#include "client/ui/windows/book_window.h"

#include "client/ui/toolkit/icons.h"
#include "client/ui/toolkit/labels.h"

namespace pavrek {

BookWindow::BookWindow(const UiContext& context)
    : CharacterInfoWindow(context, "BookWindow"), quests_(make<ScrollPanel>(ui, ScrollBarStyle::BOOK)) {
  name = "BookWindow";
  quests_->name = "quests";
  cell(0).setActor(quests_).pad(34, 21, 19, 15);
}

void BookWindow::setQuests(const std::vector<std::string>& names) {
  std::vector<ActorPtr> rows;
  for (const std::string& quest : names) {
    const auto row = make<Table>();
    row->add(make<Image>(iconOf(ui.skin, QuestMarker::ACTIVE))).pad(0, 5, 0, 8).align(Align::TOP);
    row->add(newParagraph(ui.skin, quest)).grow(1, 0);
    rows.push_back(row);
  }
  quests_->scrollPane->setActor(columnOf(std::move(rows), 1, {7, 0, 7, 0}));
  quests_->setScrollPercentY(0);
}

}  // namespace pavrek
