// A list of items with their pictures, of which the player chooses one.
#pragma once
#include <functional>
#include <vector>

#include "client/ui/toolkit/menu_entry_button.h"
#include "framework/groups.h"
#include "protocol/packets/records.h"

namespace pavrek {

struct SelectableListRow {
  int graphic = 0;
  std::string title = {}, message = {};
};
std::shared_ptr<MenuEntryButton> newListRow(const UiContext&, const SelectableListRow&);
SelectableListRow itemAmountRow(const UiContext&, const ItemThreeAmount&);

template <class Item> class SelectableList : public Group {
public:
  using Adapter =
      std::function<SelectableListRow(const UiContext&, const Item&)>;  // says how an item is shown

  SelectableList(const UiContext& ui, Adapter adapter)
      : Group(VERTICAL), ui_(ui), adapter_(std::move(adapter)) {
    space = fill = 1;
    expand = true;
    pad = {6, 0, 6, 0};
  }

  Callback<void(const Item&)> onHover, onChoose;

  void refresh(const std::vector<Item>& items) {
    std::vector<ActorPtr> rows;
    for (const Item& item : items) {
      const auto row = rows.emplace_back(newListRow(ui_, adapter_(ui_, item)));
      pavrek::onHover(*row, [this, item] { onHover(item); });
      onChange(*row, [this, item] { onChoose(item); });
    }
    clearChildren();  // only now, so that pictures which are shown again are not loaded again
    for (ActorPtr& row : rows) addActor(std::move(row));
  }

private:
  const UiContext& ui_;
  const Adapter adapter_;
};

}  // namespace pavrek
