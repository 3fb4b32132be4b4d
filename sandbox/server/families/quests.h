// What players have promised others, and what they have done.
#pragma once
#include <string>
#include <vector>

#include "sandbox/server/game.h"

namespace pavrek::sandbox {

std::vector<std::string> finishedQuests(const Character&);  // their names
void countKill(Character&, int npcRecord);

}  // namespace pavrek::sandbox
