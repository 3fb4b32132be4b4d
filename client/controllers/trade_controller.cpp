#include "client/controllers/trade_controller.h"

#include <algorithm>

#include "client/controllers/carrying.h"
#include "client/core/settings.h"
#include "client/net/client_session.h"
#include "client/state/notice.h"
#include "protocol/packets/client/trade.h"

namespace pavrek {

namespace {

constexpr int requestPause = 5000;       // milliseconds
constexpr size_t mostRemovableFrom = 5;  // out of a larger offer nothing is taken back
constexpr int removalsBeforeWarning = 2;

}  // namespace

TradeController::TradeController(ClientSession& session) : session_(session) {
  session.on<TradeRequestServerPacket>([this, &session](const auto& packet) {
    if (!session.settings.isOn(Setting::INTERACTIONS)) return;
    listeners.notifyListeners(&TradeView::showTradeRequest, packet.partnerPlayerId, packet.partnerPlayerName);
  });
  session.on<TradeOpenServerPacket>([this, &session](const auto& packet) {
    session.state().trade = {
        .ownSide = {.playerId = packet.ownPlayerId, .playerName = packet.ownPlayerName},
        .partnerSide = {.playerId = packet.partnerPlayerId, .playerName = packet.partnerPlayerName}};
    listeners.notifyListeners(&TradeView::showTradeOpened, packet.ownPlayerName, packet.partnerPlayerName);
  });
  session.on<TradeReplyServerPacket>([this](const auto& packet) { onOffers(packet.tradeData); });
  session.on<TradeAdminServerPacket>([this](const auto& packet) {
    apply(packet.tradeData);
    showOffers();
    session_.tell(Notice::TRADE_PARTNER_CHANGED_ITEMS);
  });
  session.on<TradeUseServerPacket>([this](const auto& packet) { complete(packet.tradeData); });
  session.on<TradeSpecServerPacket>([this, &session](const auto& packet) {
    session.state().trade.ownSide.agreed = packet.agree;
    listeners.notifyListeners(&TradeView::showOwnAgreement, packet.agree);
  });
  session.on<TradeAgreeServerPacket>([this, &session](const auto& packet) {
    session.state().trade.partnerSide.agreed = packet.agree;
    listeners.notifyListeners(&TradeView::showPartnerAgreement, packet.agree);
  });
  session.on<TradeCloseServerPacket>([this, &session](const auto& packet) {
    TradeModel& trade = session.state().trade;
    if (packet.partnerPlayerId != trade.partnerSide.playerId) return;
    trade = {};
    listeners.notifyListeners(&TradeView::showCancelled);
  });
}

bool TradeController::apply(const std::vector<TradeOffer>& offers) {
  TradeModel& trade = session_.state().trade;
  const size_t before = trade.partnerSide.items.size();
  trade.applyOffers(offers);
  const bool isLess = trade.partnerSide.items.size() < before;
  if (isLess) ++trade.partnerRemovalCount;
  return isLess;
}

void TradeController::showOffers() {
  const TradeModel& trade = session_.state().trade;
  listeners.notifyListeners(&TradeView::updateOffers, trade.ownSide.items, trade.partnerSide.items);
}

void TradeController::onOffers(const std::vector<TradeOffer>& offers) {
  TradeModel& trade = session_.state().trade;
  const bool hadAgreed = trade.ownSide.agreed;
  const size_t before = trade.partnerSide.items.size();
  const bool isLess = apply(offers);
  if (hadAgreed && trade.partnerSide.items.size() != before) {
    session_.tell(Notice::TRADE_PARTNER_CHANGED_ITEMS);
  } else if (isLess && trade.partnerRemovalCount >= removalsBeforeWarning && !trade.removalWarningShown) {
    trade.removalWarningShown = true;
    session_.tell(Notice::TRADE_PARTNER_TAKES_BACK);
  }
  showOffers();
}

void TradeController::complete(const std::vector<TradeOffer>& offers) {
  SessionState& state = session_.state();
  state.trade.applyOffers(offers);
  const TradeModel done = std::exchange(state.trade, {});
  for (const ItemAmount& item : done.ownSide.items) state.inventory.removeAmount(item.id, item.amount);
  for (const ItemAmount& item : done.partnerSide.items) state.inventory.add(item.id, item.amount);
  listeners.notifyListeners(&TradeView::showCompleted);
}

bool TradeController::refuse(Notice notice) {
  session_.tell(notice);
  return false;
}

bool TradeController::canCarryMore() {
  const Weight& weight = session_.state().player.weight;
  return weight.current < weight.max || refuse(Notice::TRADE_TOO_HEAVY);
}

void TradeController::requestTrade(int playerId) {
  SessionState& state = session_.state();
  if (state.isInJail()) return session_.tell(Notice::TRADE_IN_JAIL);
  if (!canCarryMore()) return;
  if (!state.actionTimers.requestGate.tryStart(requestPause)) {
    return session_.tell(Notice::TRADE_REQUEST_ALREADY_SENT);
  }
  session_.send(TradeRequestClientPacket{.playerId = playerId});
  session_.tell(Notice::TRADE_REQUEST_SENT);
}

void TradeController::acceptRequest(int playerId) {
  if (canCarryMore()) session_.send(TradeAcceptClientPacket{.playerId = playerId});
}

bool TradeController::canOffer(int itemId) {
  const SessionState& state = session_.state();
  if (!state.trade.isOpen() || state.trade.ownSide.agreed || !state.inventory.carries(itemId)) return false;
  return session_.tables.getItem(itemId).special != ItemSpecial::LORE ||
         refuse(Notice::ITEM_STAYS_WITH_OWNER);
}

void TradeController::offerItem(int itemId, std::int64_t amount) {
  if (!canOffer(itemId) || !canGive(session_.state(), itemId, amount)) return;
  session_.send(TradeAddClientPacket{.item = {.id = itemId, .amount = amount}});
}

void TradeController::removeOffer(int itemId) {
  const TradeSide& own = session_.state().trade.ownSide;
  if (own.agreed) return;
  if (own.items.size() > mostRemovableFrom) return session_.tell(Notice::TRADE_REMOVE_DENIED);
  if (std::ranges::any_of(own.items, [=](const ItemAmount& item) { return item.id == itemId; })) {
    session_.send(TradeRemoveClientPacket{.itemId = itemId});
  }
}

bool TradeController::canAgree() {
  const SessionState& state = session_.state();
  const auto& [own, partner, removals, warned] = state.trade;
  if (own.agreed) return false;
  if (own.items.empty() || partner.items.empty()) return refuse(Notice::TRADE_ITEMS_EMPTY);
  InventoryModel afterwards(state.inventory);
  for (const ItemAmount& item : own.items) afterwards.removeAmount(item.id, item.amount);
  for (const ItemAmount& item : partner.items) {
    if (!afterwards.hasRoomFor(item.id)) return refuse(Notice::TRADE_NO_INVENTORY_SPACE);
    afterwards.add(item.id, item.amount);
  }
  return true;
}

void TradeController::agree() {
  if (canAgree()) session_.send(TradeAgreeClientPacket{.agree = true});
}

void TradeController::cancelTrade() {
  TradeModel& trade = session_.state().trade;
  if (!trade.isOpen()) return;
  if (trade.ownSide.agreed) return session_.send(TradeAgreeClientPacket{.agree = false});
  trade = {};
  session_.send(TradeCloseClientPacket{});
  listeners.notifyListeners(&TradeView::showCancelled);
}

}  // namespace pavrek
