// Who belongs together.
#pragma once
#include "sandbox/server/families/progress.h"

namespace pavrek::sandbox {

std::vector<Player*> partyOf(Game&, const Character&);  // with itself, the leader first; empty: it is in none
protocol::CharacterIcon iconOf(Game&, const Character&);
void tellPartyList(Game&, const Character&);  // after a change that no other packet tells
// The other members on the map get their part of the experience for a kill.
void shareKill(Game&, const Character& killer, std::int64_t experience, const LevelUp&);

}  // namespace pavrek::sandbox
