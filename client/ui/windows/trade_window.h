// A trade with another player: what both offer, and whether they agree.
#pragma once
#include "client/state/trade_model.h"
#include "client/ui/toolkit/game_window.h"
#include "client/ui/toolkit/scroll_panel.h"
#include "client/ui/toolkit/selectable_list.h"

namespace pavrek {

class TradePanel : public Table {
public:
  explicit TradePanel(const UiContext&);
  void show(const TradeSide&);

  const std::shared_ptr<SelectableList> list;
  const std::shared_ptr<ScrollPanel> itemArea;

private:
  const UiContext& ui_;
  const std::shared_ptr<Label> nameLabel_, stateLabel_;
};

struct TradeWindow : GameWindow {
  explicit TradeWindow(const UiContext&);
  const std::shared_ptr<TradePanel> partnerPanel, ownPanel;
  const std::shared_ptr<Button> okButton, cancelButton;
};

}  // namespace pavrek
