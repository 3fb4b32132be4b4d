// Trades with other players.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "framework/listeners.h"
#include "protocol/packets/server/trade.h"

namespace pavrek {

class ClientSession;

struct TradeView {
  using Items = std::vector<ItemAmount>;
  virtual ~TradeView() = default;
  virtual void showTradeRequest(int playerId, const std::string& name) = 0;
  virtual void showTradeOpened(const std::string& ownName, const std::string& partnerName) = 0;
  virtual void updateOffers(const Items& own, const Items& partner) = 0;
  virtual void showPartnerChangedItems() = 0;  // nobody agrees any more
  virtual void showTradeWarning() = 0;         // the partner keeps taking things back
  virtual void showOwnAgreement(bool) = 0;
  virtual void showPartnerAgreement(bool) = 0;
  virtual void showCompleted() = 0;
  virtual void showCancelled() = 0;
  virtual void showRequestSent() = 0;
  // Why a request is not sent.
  virtual void showRequestAlreadySent() = 0;
  virtual void showJailTradeProtection() = 0;
  virtual void showTooHeavy() = 0;
  virtual void showItemLore() = 0;
  virtual void showRemoveDenied() = 0;
  virtual void showItemsEmpty() = 0;
  virtual void showNoInventorySpace() = 0;
};

class TradeController {
public:
  explicit TradeController(ClientSession&);
  ListenerRegistry<TradeView> listeners;

  void requestTrade(int playerId);
  void acceptRequest(int playerId);

  // Both tell the listeners why not.
  bool canOffer(int itemId);
  bool canAgree();

  void offerItem(int itemId, std::int64_t amount);
  void removeOffer(int itemId);
  void agree();
  void cancelTrade();  // or only what was agreed to

private:
  void onOffers(const std::vector<TradeOffer>&);
  bool apply(const std::vector<TradeOffer>&);  // has the partner taken something back?
  void showOffers();
  void complete(const std::vector<TradeOffer>&);
  bool refuse(void (TradeView::*notice)());
  bool canCarryMore();

  ClientSession& session_;
};

}  // namespace pavrek
