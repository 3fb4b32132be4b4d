// A character's book: who it is, and the quests that it has done.
#pragma once
#include <string>
#include <vector>

#include "client/ui/toolkit/scroll_panel.h"
#include "client/ui/windows/character_info_window.h"

namespace pavrek {

class BookWindow : public CharacterInfoWindow {
public:
  explicit BookWindow(const UiContext&);
  void setQuests(const std::vector<std::string>& names);

private:
  const std::shared_ptr<ScrollPanel> quests_;
};

}  // namespace pavrek
