// Trades with other players.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "framework/listeners.h"
#include "protocol/packets/server/trade.h"

namespace pavrek {

class ClientSession;
enum class Notice;

struct TradeView {
  using Items = std::vector<ItemAmount>;
  virtual ~TradeView() = default;
  virtual void showTradeRequest(int playerId, const std::string& name) {}
  virtual void showTradeOpened(const std::string& ownName, const std::string& partnerName) {}
  virtual void updateOffers(const Items& own, const Items& partner) {}
  virtual void showOwnAgreement(bool) {}
  virtual void showPartnerAgreement(bool) {}
  virtual void showCompleted() {}
  virtual void showCancelled() {}
  // Why a request is not sent.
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
  bool refuse(Notice);
  bool canCarryMore();

  ClientSession& session_;
};

}  // namespace pavrek
