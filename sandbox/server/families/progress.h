// Experience and levels, and who learns of them.
#pragma once
#include <optional>
#include <vector>

#include "protocol/packets/server/npc.h"
#include "sandbox/server/game.h"

namespace pavrek::sandbox {

using LevelUp = std::optional<protocol::LevelUpStats>;  // none: the level is still the same

LevelUp reward(const World&, Character&, std::int64_t experience);
// Gives the points for every level, or takes them away again.
LevelUp changeLevel(const World&, Character&, int level);

// Tells everybody who sees the character, except `alreadyTold`, and sends the whole party its new list.
void showNewLevel(Game&, const Character&, const std::vector<Player*>& alreadyTold = {});

// Tells the player all the numbers, and shows the new level if there is one.
void tellProgress(Game&, const Character&, const LevelUp&, const std::vector<Player*>& alreadyTold = {});

}  // namespace pavrek::sandbox
