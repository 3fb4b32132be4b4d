// Doors, and the ways from one place to another.
#pragma once
#include "sandbox/server/game.h"

namespace pavrek::sandbox {

const MapPlan::Warp* warpAt(const Map&, int x, int y);  // null: there is none
bool isOpen(const Game&, const Map&, int x, int y);     // the door there
void warpToOwnMap(Game&, Character&);                   // as if it were another one
void warp(Game&, Character&, const MapPlace& to, protocol::WarpEffect = protocol::WarpEffect::NONE);

}  // namespace pavrek::sandbox
