// What maps do to those who are on them.
#pragma once
#include "sandbox/server/game.h"

namespace pavrek::sandbox {

void stepOnSpikes(Game&, Character&);  // nothing happens on any other tile
void raiseSpikes(Game&, Map&);         // the timed ones
void drainHp(Game&, Map&);
void drainTp(Game&, Map&);
void quake(Game&, int map, int strength);

}  // namespace pavrek::sandbox
