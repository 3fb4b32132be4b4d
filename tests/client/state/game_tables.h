// The game's tables in a folder of the test, and files to fill them with.
#pragma once
#include <string>
#include <utility>
#include <vector>

#include "client/core/data_files.h"
#include "client/state/pub_data_repository.h"
#include "tests/folder_test.h"

namespace pavrek {

struct GameTables : FolderTest {
  const DataFileResolver files{folder, folder};
  PubDataRepository tables{files};

  template <class Record> static Bytes fileOf(const std::vector<Record>& records) {
    auto file = blank<PubFile<Record>>();
    file.rid = {1, 2};
    file.recordCount = static_cast<int>(records.size());
    file.records = records;
    return writeFile(file);
  }
  template <class Record> static void fill(PubTable<Record>& table, const std::vector<Record>& records) {
    table.check(static_cast<int>(records.size()), {1, 2});
    EXPECT_TRUE(table.store({.fileId = 1, .content = fileOf(records)}));
  }

  template <class Record> static Record named(const std::string& name) {
    auto record = blank<Record>();
    record.nameLength = static_cast<int>(name.size());
    record.name = name;
    return record;
  }
  static PubItemRecord item(const std::string& name, ItemSize size = ItemSize::SIZE1X1,
                            ItemType type = ItemType::GENERAL, int typeParameter = 0, int weight = 0) {
    auto record = named<PubItemRecord>(name);
    record.size = size;
    record.type = type;
    record.typeParameter = typeParameter;
    record.weight = weight;
    return record;
  }
};

}  // namespace pavrek
