#include "client/ui/windows/shop_dialog.h"

namespace pavrek {

ShopDialog::ShopDialog(const UiContext& context)
    : PagedDialog(context),
      buy{entryTo(1, DialogMenuIcon::BUY, UiText::BUY_ITEMS), make<SelectableList>(ui)},
      sell{entryTo(2, DialogMenuIcon::SELL, UiText::SELL_ITEMS), make<SelectableList>(ui)},
      craft{entryTo(3, DialogMenuIcon::CRAFT, UiText::CRAFT_ITEMS), make<SelectableList>(ui)} {
  name = "ShopDialog";
  setPages({{columnOf({buy.entry, sell.entry, craft.entry})}, {buy.list}, {sell.list}, {craft.list}});
}

void ShopDialog::show(const Offer& offer, const std::vector<ItemRow>& items, UiText message) {
  offer.list->refresh(items);
  offer.entry->message->setText(ui.texts.formatText("%s %s", items.size(), message));
}

}  // namespace pavrek
