// Items carried, worn and dropped.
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

}  // namespace pavrek::protocol
