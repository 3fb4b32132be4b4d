// Shops: buying, selling and crafting.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"

// clang-format off
namespace pavrek::protocol {

struct ShopBuyClientPacket { Client<Family::SHOP, Action::BUY> wire; ItemAmount item; Int sessionId; };
struct ShopCreateClientPacket {
  Client<Family::SHOP, Action::CREATE> wire;
  Short craftItemId; Int sessionId;
};
struct ShopOpenClientPacket { Client<Family::SHOP, Action::OPEN> wire; Short npcIndex; };
struct ShopSellClientPacket { Client<Family::SHOP, Action::SELL> wire; ItemAmount item; Int sessionId; };

}  // namespace pavrek::protocol
