// A trade with another player.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"

// clang-format off
namespace pavrek::protocol {

struct TradeAcceptClientPacket {
  Client<Family::TRADE, Action::ACCEPT> wire;
  Const<Char, 0> _1; Short playerId;
};
struct TradeAddClientPacket { Client<Family::TRADE, Action::ADD> wire; ItemAmount item; };
struct TradeAgreeClientPacket { Client<Family::TRADE, Action::AGREE> wire; Flag agree; };
struct TradeCloseClientPacket { Client<Family::TRADE, Action::CLOSE> wire; Const<Char, 0> _1; };
struct TradeRemoveClientPacket { Client<Family::TRADE, Action::REMOVE> wire; Short itemId; };
struct TradeRequestClientPacket {
  Client<Family::TRADE, Action::REQUEST> wire;
  Const<Char, 138> _1; Short playerId;
};

}  // namespace pavrek::protocol
