// Damage and quakes on a map, and the effects shown on players and tiles.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"

// clang-format off
namespace pavrek::protocol {

enum class MapDamageType { TP_DRAIN = 1, SPIKES };
enum class MapEffect { QUAKE = 1 };

struct MapDrainTarget { Record wire; Short playerId; Char hpPercentage; Short damage; };
struct PlayerEffect { Record wire; Short playerId; Three effectId; };
struct TileEffect { Record wire; Coords coords; Short effectId; };

}  // namespace pavrek::protocol
