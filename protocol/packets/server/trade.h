// A trade with another player, from the request to the exchange.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"

// clang-format off
namespace pavrek::protocol {

struct TradeOffer { Record wire; Chunked _1; Short playerId; List<ItemAmount, ToEnd> items; Break _2; };

struct TradeRequestServerPacket {
  Server<Family::TRADE, Action::REQUEST> wire; Const<Char, 138> _1;
  Short partnerPlayerId;
  Text partnerPlayerName;
};
struct TradeReplyServerPacket { Server<Family::TRADE, Action::REPLY> wire; List<TradeOffer, 2> tradeData; };
struct TradeAgreeServerPacket {
  Server<Family::TRADE, Action::AGREE> wire;
  Short partnerPlayerId;
  Flag agree;
};
struct TradeUseServerPacket { Server<Family::TRADE, Action::USE> wire; List<TradeOffer, 2> tradeData; };
struct TradeOpenServerPacket {
  Server<Family::TRADE, Action::OPEN> wire; Chunked _1;
  Short partnerPlayerId;
  Line partnerPlayerName;
  Short ownPlayerId;
  Line ownPlayerName;
};
struct TradeCloseServerPacket { Server<Family::TRADE, Action::CLOSE> wire; Short partnerPlayerId; };
struct TradeSpecServerPacket { Server<Family::TRADE, Action::SPEC> wire; Flag agree; };
struct TradeAdminServerPacket { Server<Family::TRADE, Action::ADMIN> wire; List<TradeOffer, 2> tradeData; };

}  // namespace pavrek::protocol
