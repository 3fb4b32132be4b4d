#include "client/ui/windows/shop_dialog.h"

namespace pavrek {

ShopDialog::ShopDialog(const UiContext& context)
    : PagedDialog(context),
      buy{entryTo(1, DialogMenuIcon::BUY), make<SelectableList>(ui)},
      sell{entryTo(2, DialogMenuIcon::SELL), make<SelectableList>(ui)},
      craft{entryTo(3, DialogMenuIcon::CRAFT), make<SelectableList>(ui)} {
  name = "ShopDialog";
  setPages({{columnOf({buy.entry, sell.entry, craft.entry})}, {buy.list}, {sell.list}, {craft.list}});
}

void ShopDialog::writeTexts() {
  buy.entry->title->setText(ui.texts.getText(UiText::BUY_ITEMS));
  sell.entry->title->setText(ui.texts.getText(UiText::SELL_ITEMS));
  craft.entry->title->setText(ui.texts.getText(UiText::CRAFT_ITEMS));
}

void ShopDialog::show(const Offer& offer, const std::vector<ItemRow>& items, UiText message) {
  offer.list->refresh(items);
  offer.entry->message->setText(ui.texts.formatText("%s %s", items.size(), message));
}

}  // namespace pavrek
