#include <gtest/gtest.h>

#include "protocol/files/class_table.h"
#include "protocol/files/item_table.h"
#include "protocol/files/map_file.h"
#include "protocol/files/npc_table.h"
#include "protocol/files/spell_table.h"
#include "protocol/packets/wire/record_hash.h"

namespace pavrek::protocol {

namespace {

MapFile smallMap() {
  auto map = blank<MapFile>();
  map.name = "Hello";
  map.tileSpecRowsCount = 1;
  map.tileSpecRows = {MapTileSpecRow{
      .y = 3, .tilesCount = 1, .tiles = {MapTileSpecRowTile{.x = 4, .tileSpec = TileSpec::CHEST}}}};
  map.signsCount = 1;
  map.signs = {MapSign{
      .coords = {.x = 1, .y = 2}, .stringDataLength = 6, .stringData = "To\xFFsea", .titleLength = 2}};
  return map;
}

PubItemFile twoItems() {
  auto gold = blank<PubItemRecord>(), apple = gold;
  gold.nameLength = 4;
  gold.name = "Gold";
  apple.nameLength = 5;
  apple.name = "Apple";
  return {.rid = {1, 2}, .recordCount = 9, .version = 1, .records = {gold, apple}};
}

}  // namespace

TEST(Files, EmptyRecordsHaveTheirSizes) {
  EXPECT_EQ(writeFile(blank<PubItemRecord>()).size(), 59u);
  EXPECT_EQ(writeFile(blank<PubNpcRecord>()).size(), 40u);
  EXPECT_EQ(writeFile(blank<PubSpellRecord>()).size(), 53u);
  EXPECT_EQ(writeFile(blank<PubClassRecord>()).size(), 15u);
  EXPECT_EQ(writeFile(blank<MapFile>()).size(), 61u);
}

TEST(Files, TextsOfMapsAreEncoded) {
  EXPECT_EQ(encodeText("Hello"), "\x5F\x32\x62\x39\x27");
  for (const std::string text : {"", "a", "even", "odd length", "\xFF\xE9~ \x1F"})
    EXPECT_EQ(decodeText(encodeText(text)), text);

  const MapFile map = readFile<MapFile>(writeFile(smallMap()));
  EXPECT_EQ(map.name, "Hello");
  EXPECT_EQ(map.signs->at(0).stringData, "To\xFFsea");
  EXPECT_EQ(map.tileSpecRows->at(0).tiles->at(0).tileSpec, TileSpec::CHEST);
}

TEST(Files, AMapMustHoldAllEntriesThatItAnnounces) {
  const Bytes whole = writeFile(smallMap());
  EXPECT_NO_THROW(readFile<MapFile>(whole));
  const std::size_t signs = whole.size() - 12;  // where their count is
  for (std::size_t size = 0; size < whole.size(); ++size) {
    const std::span cut(whole.data(), size);
    const bool inRows = size > 49 && size < 54;
    if (inRows || size > signs)
      EXPECT_THROW(readFile<MapFile>(cut), SerializationError) << size;
    else
      EXPECT_NO_THROW(readFile<MapFile>(cut)) << size;
  }
  for (const std::size_t count : {std::size_t{46}, std::size_t{49}, std::size_t{51}, signs}) {
    Bytes damaged = whole;
    damaged[count] = 0;
    EXPECT_THROW(readFile<MapFile>(damaged), SerializationError) << count;
  }
}

TEST(Files, ATableLeavesOutARecordThatItsEndCutsShort) {
  const Bytes whole = writeFile(twoItems());
  const auto file = readFile<PubItemFile>(whole);
  EXPECT_FALSE(file.records.cutShort);
  ASSERT_EQ(file.records->size(), 2u);
  EXPECT_EQ(file.records->at(1).name, "Apple");
  EXPECT_EQ(file.recordCount, 9);

  const auto cut = readFile<PubItemFile>(std::span(whole.data(), whole.size() - 1));
  EXPECT_TRUE(cut.records.cutShort);
  ASSERT_EQ(cut.records->size(), 1u);
  EXPECT_EQ(cut.records->at(0).name, "Gold");

  Bytes damaged = whole;
  damaged[10] = 0;
  EXPECT_THROW(readFile<PubItemFile>(damaged), SerializationError);
}

TEST(Files, AreComparedWithoutTheirSignature) {
  const auto compare = []<class File>(const File& file) {
    Bytes bytes = writeFile(file);
    const auto original = readFile<File>(bytes);
    bytes[0] ^= 1;
    EXPECT_EQ(readFile<File>(bytes), original);
    EXPECT_EQ(hashOf(readFile<File>(bytes)), hashOf(original));
    bytes[3] ^= 1;
    EXPECT_NE(readFile<File>(bytes), original);
    EXPECT_NE(hashOf(readFile<File>(bytes)), hashOf(original));
  };
  compare(smallMap());
  compare(twoItems());
}

}  // namespace pavrek::protocol
