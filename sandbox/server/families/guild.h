// Names of guilds and of the ranks in them, and the way out.
#pragma once
#include "sandbox/server/game.h"

namespace pavrek::sandbox {

std::string guildName(const Game&, const Character&);  // empty: it is in none
std::string rankName(const Game&, const Character&);
void expel(Game&, Character&);

}  // namespace pavrek::sandbox
