// The map and table files of the stand-in world, ready for protocol::writeFile. Their revisions follow from
// their contents, so a changed one is fetched again.
#pragma once
#include <span>
#include <string>
#include <vector>

#include "protocol/files/class_table.h"
#include "sandbox/data/records.h"
#include "sandbox/data/world.h"

namespace pavrek::sandbox {

protocol::MapFile mapFile(const MapPlan&);
std::vector<protocol::PubItemFile> itemFiles(std::span<const ItemRecord>);  // the table in two parts
protocol::PubNpcFile npcFile(std::span<const NpcRecord>);
protocol::PubSpellFile spellFile(std::span<const SpellRecord>);
protocol::PubClassFile classFile(std::span<const std::string>);

}  // namespace pavrek::sandbox
