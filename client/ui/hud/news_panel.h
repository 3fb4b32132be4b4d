// What the server has to say at the entrance.
#pragma once
#include "client/ui/toolkit/scroll_panel.h"

namespace pavrek {

class NewsPanel : public Table {
public:
  explicit NewsPanel(const UiContext&);
  void setNews(const std::vector<std::string>&);  // and lets the mouse wheel scroll it

private:
  const UiContext& ui_;
  const std::shared_ptr<ScrollPanel> scrollPanel_;
};

}  // namespace pavrek
