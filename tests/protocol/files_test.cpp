#include <gtest/gtest.h>

#include "protocol/files/class_table.h"
#include "protocol/files/item_table.h"
#include "protocol/files/map_file.h"
#include "protocol/files/npc_table.h"
#include "protocol/files/spell_table.h"

namespace pavrek::protocol {

TEST(Files, S) {
  auto item = blank<PubItemRecord>();
  item.nameLength = 4;
  item.name = "Gold";
  PubItemFile file{
      .signature = "EIF", .rid = {1, 2}, .recordCount = 2, .version = 1, .records = {item, item}};
  Bytes b = writeFile(file);
  EXPECT_EQ(b.size(), 10u + 63 * 2);
  b.pop_back();
  const auto read = readFile<PubItemFile>(b);
  EXPECT_TRUE(read.cutShort);
  EXPECT_EQ(read.records->size(), 1u);
  auto map = blank<MapFile>();
  map.signature = "EMF";
  EXPECT_EQ(writeFile(map).size(), 61u);
  EXPECT_EQ(writeFile(blank<PubNpcRecord>()).size(), 40u);
  EXPECT_EQ(writeFile(blank<PubSpellRecord>()).size(), 53u);
  EXPECT_EQ(writeFile(blank<PubClassRecord>()).size(), 15u);
}

}  // namespace pavrek::protocol
