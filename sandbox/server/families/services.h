// What all NPCs have in common that can be clicked for a service.
#pragma once
#include "sandbox/server/maps.h"

namespace pavrek::sandbox {

// A breach unless an NPC of this kind with this index is in sight.
bool isServed(Game&, const Character&, std::int64_t npcIndex, protocol::NpcType);

}  // namespace pavrek::sandbox
