// Items carried, worn, dropped, stored in chests and traded.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"

// clang-format off
namespace pavrek::protocol {

struct ByteCoords { Record wire; Byte x, y; };

struct ItemDropClientPacket {
  Client<Family::ITEM, Action::DROP> wire;
  ItemThreeAmount item; ByteCoords coords;
};
struct ItemGetClientPacket { Client<Family::ITEM, Action::GET> wire; Short itemUid; };
struct ItemJunkClientPacket { Client<Family::ITEM, Action::JUNK> wire; ItemAmount item; };
struct ItemUseClientPacket { Client<Family::ITEM, Action::USE> wire; Short itemId; };

struct PaperdollAddClientPacket { Client<Family::PAPERDOLL, Action::ADD> wire; Short itemId; Char subSlot; };
struct PaperdollRemoveClientPacket {
  Client<Family::PAPERDOLL, Action::REMOVE> wire;
  Short itemId; Char subSlot;
};
struct PaperdollRequestClientPacket { Client<Family::PAPERDOLL, Action::REQUEST> wire; Short playerId; };

struct ChestAddClientPacket { Client<Family::CHEST, Action::ADD> wire; Coords coords; ItemThreeAmount item; };
struct ChestOpenClientPacket { Client<Family::CHEST, Action::OPEN> wire; Coords coords; };
struct ChestTakeClientPacket { Client<Family::CHEST, Action::TAKE> wire; Coords coords; Short itemId; };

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

using ItemClientPackets = PacketList<
    ItemDropClientPacket, ItemGetClientPacket, ItemJunkClientPacket, ItemUseClientPacket,
    PaperdollAddClientPacket, PaperdollRemoveClientPacket, PaperdollRequestClientPacket,
    ChestAddClientPacket, ChestOpenClientPacket, ChestTakeClientPacket, TradeAcceptClientPacket,
    TradeAddClientPacket, TradeAgreeClientPacket, TradeCloseClientPacket, TradeRemoveClientPacket,
    TradeRequestClientPacket>;

}  // namespace pavrek::protocol
