// Experience and levels, and who learns of them.
#pragma once
#include <optional>
#include <vector>

#include "protocol/packets/server/npc.h"
#include "sandbox/server/game.h"

namespace pavrek::sandbox {

using LevelUp = std::optional<protocol::LevelUpStats>;  // none: the level is still the same

LevelUp reward(const World&, Character&, std::int64_t experience);
LevelUp raiseTo(const World&, Character&,
                int level);  // with the points for every level, or without them again

// To everybody who sees it and to its party, but not to those who know it from another packet.
void showNewLevel(Game&, const Character&, const std::vector<Player*>& alreadyTold = {});

// The same, and all numbers to the player itself: for whatever has no packet of its own that carries them.
void tellProgress(Game&, const Character&, const LevelUp&, const std::vector<Player*>& alreadyTold = {});

}  // namespace pavrek::sandbox
