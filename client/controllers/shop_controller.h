// Shops: what the player buys, sells and has made.
#pragma once
#include <cstdint>
#include <vector>

#include "client/state/service_states.h"
#include "framework/listeners.h"

namespace pavrek {

class ClientSession;

struct ShopView {
  virtual ~ShopView() = default;
  virtual void showShop() {}  // SessionState::shop
  virtual void showBought(int itemId, std::int64_t amount) {}
  virtual void showSold(int itemId, std::int64_t amount) {}
};

class ShopController {
public:
  explicit ShopController(ClientSession&);
  ListenerRegistry<ShopView> listeners;

  std::vector<ShopTradeItem> buyableItems() const;
  std::vector<ShopTradeItem> sellableItems() const;  // that the player carries

  bool canBuy(int itemId);  // one; else the listeners are told
  void buyItem(int itemId, std::int64_t amount);
  void sellItem(int itemId, std::int64_t amount);
  bool canCraft(int itemId) const;
  void craftItem(int itemId);

private:
  const ShopTradeItem* findForSale(int itemId) const;
  bool canPay(std::int64_t price);

  ClientSession& session_;
};

}  // namespace pavrek
