#include "client/ui/windows/trade_window.h"

namespace pavrek {

TradePanel::TradePanel(const UiContext& ui)
    : list(make<SelectableList>(ui)),
      itemArea(make<ScrollPanel>(ui)),
      ui_(ui),
      nameLabel_(make<Label>("", textStyle(ui.skin))),
      stateLabel_(make<Label>("", textStyle(ui.skin))) {
  nameLabel_->name = "nameLabel";
  stateLabel_->name = "stateLabel";
  itemArea->name = "itemArea";
  list->pad = {6, 1, 6, 1};
  itemArea->scrollPane->setActor(list);
  add(nameLabel_).size(158, 19).pad(1, 8, 0, 10);
  add(stateLabel_).size(70, 19).pad(1, 9, 0, 0);
  row();
  add(itemArea).span(2).padTop(10).height(201).grow(1, 0);
}

void TradePanel::show(const TradeSide& side) {
  const std::string caption = TextUtil::capitalize(side.playerName);
  nameLabel_->setText(side.items.empty() ? caption : TextUtil::format("%s [%s]", caption, side.items.size()));
  stateLabel_->setText(ui_.texts.getText(side.agreed ? UiText::AGREE : UiText::TRADING));
  list->refresh(amountRows(side.items));
}

TradeWindow::TradeWindow(const UiContext& context)
    : GameWindow(context),
      partnerPanel(make<TradePanel>(ui)),
      ownPanel(make<TradePanel>(ui)),
      okButton(actionButton(ui, StandardButtonKind::OK)),
      cancelButton(actionButton(ui, StandardButtonKind::CANCEL)) {
  name = "TradeWindow";
  partnerPanel->name = "partnerPanel";
  ownPanel->name = "ownPanel";
  setPicture("TradeWindow");
  pad(13, 13, 9, 10);
  add(partnerPanel).padRight(11).grow();
  add(ownPanel).padRight(5).grow();
  row();
  const auto buttons = groupOf(Group::HORIZONTAL, {okButton, cancelButton}, 2);
  add(buttons).span(2).padTop(8).align(Align::RIGHT);
}

}  // namespace pavrek
