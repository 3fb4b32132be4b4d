#include "client/ui/toolkit/selectable_list.h"

#include "client/state/pub_data_repository.h"
#include "client/ui/toolkit/async_image.h"

namespace pavrek {

std::shared_ptr<MenuEntryButton> newListRow(const UiContext& ui, const SelectableListRow& row) {
  return make<MenuEntryButton>(ui, ui.skin.drawable("ListRow"), row.title, row.message,
                               make<AsyncImage>(ui, row.graphic, &ItemGraphics::groundRegion));
}

SelectableListRow itemAmountRow(const UiContext& ui, const ItemThreeAmount& item) {
  const PubItemRecord& record = ui.tables.getItem(item.id);
  return {groundGraphic(record, item.amount), record.name, "x " + std::to_string(item.amount)};
}

}  // namespace pavrek
