// Who belongs together.
#pragma once
#include "sandbox/server/game.h"

namespace pavrek::sandbox {

std::vector<Player*> partyOf(Game&, const Character&);  // with itself; empty: it is in none
protocol::CharacterIcon iconOf(Game&, const Character&);

}  // namespace pavrek::sandbox
