// Chests on the map, and lockers.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"

// clang-format off
namespace pavrek::protocol {

struct ChestAddClientPacket { Client<Family::CHEST, Action::ADD> wire; Coords coords; ItemThreeAmount item; };
struct ChestOpenClientPacket { Client<Family::CHEST, Action::OPEN> wire; Coords coords; };
struct ChestTakeClientPacket { Client<Family::CHEST, Action::TAKE> wire; Coords coords; Short itemId; };

struct LockerAddClientPacket {
  Client<Family::LOCKER, Action::ADD> wire;
  Coords coords; ItemThreeAmount item;
};
struct LockerBuyClientPacket { Client<Family::LOCKER, Action::BUY> wire; Const<Char, 1> _1; };
struct LockerOpenClientPacket { Client<Family::LOCKER, Action::OPEN> wire; Coords coords; };
struct LockerTakeClientPacket { Client<Family::LOCKER, Action::TAKE> wire; Coords coords; Short itemId; };

}  // namespace pavrek::protocol
