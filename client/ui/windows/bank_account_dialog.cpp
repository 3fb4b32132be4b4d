#include "client/ui/windows/bank_account_dialog.h"

#include <algorithm>

#include "client/state/pub_data_repository.h"
#include "framework/text.h"

namespace pavrek {

BankAccountDialog::BankAccountDialog(const UiContext& context) : DialogWindow(context) {
  name = "BankAccountDialog";
  setButtons({closingButton(*this, StandardButtonKind::CANCEL)});
}

void BankAccountDialog::show(const AdminInteractListServerPacket& owner) {
  titleLabel->setText(TextUtil::format("%s - %s", owner.name, TextUtil::formatDuration(owner.usage)));
  const auto table = make<Table>();
  table->pad(8);
  table->defaults().expand(1, 0);
  const auto addRow = [&](const std::string& what, std::int64_t amount) {
    table->add(make<Label>(what, textStyle(ui.skin))).align(Align::LEFT);
    table->add(make<Label>(std::to_string(amount), textStyle(ui.skin))).align(Align::RIGHT);
    table->row();
  };
  const auto addItems = [&](auto items) {
    const auto nameOf = [this](const auto& item) { return lower(*ui.tables.getItem(item.id).name); };
    std::ranges::stable_sort(items, {}, nameOf);
    for (const auto& item : items) addRow(ui.tables.getItem(item.id).name, item.amount);
    if (items.empty()) return;
    table->add().height(20);
    table->row();
  };
  addItems(*owner.inventory);
  addItems(*owner.bank);
  addRow(ui.texts.getText(UiText::BANK_ACCOUNT), owner.goldBank);
  setContent(table);
}

}  // namespace pavrek
