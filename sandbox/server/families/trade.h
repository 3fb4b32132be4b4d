// Trades between two players.
#pragma once
#include "sandbox/server/game.h"

namespace pavrek::sandbox {

void endTrade(Game&, const Character&);  // for both sides, if it is in one

}  // namespace pavrek::sandbox
