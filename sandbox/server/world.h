// The data that the server starts with. A plain value: a test may change it before the server starts.
#pragma once
#include <string>
#include <vector>

#include "sandbox/data/records.h"
#include "sandbox/data/world.h"

namespace pavrek::sandbox {

struct World {
  std::vector<ItemRecord> items = itemRecords();
  std::vector<NpcRecord> npcs = npcRecords();
  std::vector<SpellRecord> spells = spellRecords();
  std::vector<std::string> classes = classNames();
  std::vector<MapPlan> maps = mapPlans();
  int startingGold = 200;
};

}  // namespace pavrek::sandbox
