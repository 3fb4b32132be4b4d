// What a shop sells, buys and makes: each has an entry on the first page and a list behind it.
#pragma once
#include "client/ui/toolkit/paged_dialog.h"
#include "client/ui/toolkit/selectable_list.h"

namespace pavrek {

class ShopDialog : public PagedDialog {
public:
  struct Offer {
    const std::shared_ptr<MenuEntryButton> entry;
    const std::shared_ptr<SelectableList> list;
  };

  explicit ShopDialog(const UiContext&);
  const Offer buy, sell, craft;
  void show(const Offer&, const std::vector<ItemRow>&, UiText message);  // the entry counts them

protected:
  void writeTexts() override;
};

}  // namespace pavrek
