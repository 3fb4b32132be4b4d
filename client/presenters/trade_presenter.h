// Trades with other players, from the request to the exchange.
#pragma once
#include "client/controllers/trade_controller.h"
#include "client/presenters/presenter.h"

namespace pavrek {

struct TradeModel;
struct TradeWindow;

class TradePresenter : Presenter, TradeView {
public:
  TradePresenter(TradeController&, const TradeModel&, HudRoot&);

private:
  void showTradeRequest(int playerId, const std::string& name) override;
  void showTradeOpened() override;
  void showTrade() override;
  void showOffers() override;
  void showTradeClosed() override;

  TradeController& controller_;
  const TradeModel& trade_;
  const std::shared_ptr<TradeWindow> window_;
};

}  // namespace pavrek
