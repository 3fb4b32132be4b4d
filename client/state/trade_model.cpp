#include "client/state/trade_model.h"

namespace pavrek {

void TradeModel::applyOffers(const std::vector<TradeOffer>& offers) {
  if (ownSide.agreed) agreedItems.clear();
  ownSide.agreed = partnerSide.agreed = false;
  for (const TradeOffer& offer : offers) {
    TradeSide& side = offer.playerId == ownSide.playerId ? ownSide : partnerSide;
    side.items = offer.items;
  }
}

}  // namespace pavrek
