#include "client/ui/hud/news_panel.h"

#include "client/ui/toolkit/icons.h"
#include "client/ui/toolkit/labels.h"
#include "framework/image.h"

namespace pavrek {

NewsPanel::NewsPanel(const UiContext& context)
    : HudPanel(context, "NewsPanel"), scrollPanel_(make<ScrollPanel>(ui)) {
  pad(1);
  add(scrollPanel_).maxSize(-1, listHeight).grow().align(Align::BOTTOM);
}

void NewsPanel::setNews(const std::vector<std::string>& news) {
  std::vector<ActorPtr> rows;
  for (const std::string& text : news) {
    const auto row = make<Table>();
    row->add(make<Image>(iconOf(ui.skin, MessageIcon::NOTE))).pad(1, 5, 0, 5).align(Align::TOP);
    row->add(newParagraph(ui.skin, text, 0x080000ff)).grow(1, 0);
    rows.push_back(row);
  }
  scrollPanel_->scrollPane->setActor(columnOf(std::move(rows), 10, {}));
  takeWheel();
}

}  // namespace pavrek
