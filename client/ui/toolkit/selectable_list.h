// A list of items with their pictures, of which the player chooses one.
#pragma once
#include <cstdint>
#include <vector>

#include "client/ui/toolkit/menu_entry_button.h"
#include "framework/groups.h"

namespace pavrek {

struct ItemRow {  // the item's picture and name, and under it the message
  int itemId = 0;
  std::string message = {};
  std::int64_t amount = 1;  // for the picture: more gold is a larger heap
};
std::shared_ptr<MenuEntryButton> newItemRow(const UiContext&, const ItemRow&);

template <class Item> std::vector<ItemRow> amountRows(const std::vector<Item>& items) {
  std::vector<ItemRow> rows;
  for (const Item& item : items) rows.push_back({item.id, "x " + std::to_string(item.amount), item.amount});
  return rows;
}

class SelectableList : public Group {
public:
  explicit SelectableList(const UiContext&);
  void refresh(const std::vector<ItemRow>&);
  Callback<void(int itemId)> onHover, onChoose, onRightClick;

private:
  const UiContext& ui_;
};

}  // namespace pavrek
