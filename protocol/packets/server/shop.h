// Shops: what they buy, sell and craft.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"

// clang-format off
namespace pavrek::protocol {

struct ShopTradeItem { Record wire; Short itemId; Three buyPrice, sellPrice; Char maxBuyAmount; };
struct ShopCraftItem { Record wire; Short itemId; List<ItemCharAmount, 4> ingredients; };
struct ShopSoldItem { Record wire; Int amount; Short itemId; };

struct ShopCreateServerPacket {
  Server<Family::SHOP, Action::CREATE> wire;
  Short craftItemId;
  Weight weight;
  List<ItemAmount, 4> ingredients;
};
struct ShopBuyServerPacket {
  Server<Family::SHOP, Action::BUY> wire;
  Int goldAmount;
  ItemAmount boughtItem;
  Weight weight;
};
struct ShopSellServerPacket {
  Server<Family::SHOP, Action::SELL> wire;
  ShopSoldItem soldItem;
  Int goldAmount;
  Weight weight;
};
struct ShopOpenServerPacket {
  Server<Family::SHOP, Action::OPEN> wire; Chunked _1;
  Short sessionId;
  Line shopName;
  List<ShopTradeItem, ToEnd> tradeItems; Break _2;
  List<ShopCraftItem, ToEnd> craftItems; Break _3;
};

}  // namespace pavrek::protocol
