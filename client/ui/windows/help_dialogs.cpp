#include "client/ui/windows/help_dialogs.h"

namespace pavrek {

HelpDialog::HelpDialog(const UiContext& context) : DialogWindow(context, DialogSize::HELP) {
  name = "HelpDialog";
  setButtons({closingButton(*this, StandardButtonKind::CANCEL)});
}

void HelpDialog::writeTexts() {
  setTitleByKey(UiText::HELP_TITLE);
  setContent(
      columnOf({newTextRow(ui.texts.formatText("%s\n\n%s\n", UiText::HELP_INFO_1, UiText::HELP_INFO_2)),
                newLinkRow(UiText::HELP_RECOVER_PASSWORD, [this] { onQuestion(); }),
                newLinkRow(UiText::HELP_REPORT, [this] { onReport(); }),
                newLinkRow(UiText::HELP_MESSAGE_ADMIN, [this] { onQuestion(); })}));
}

InformationDialog::InformationDialog(const UiContext& context) : DialogWindow(context) {
  name = "InformationDialog";
  setButtons({closingButton(*this, StandardButtonKind::CANCEL)});
}

void InformationDialog::showGroups(const std::vector<std::vector<Row>>& groups) {
  constexpr float gap = 20;
  const auto table = make<Table>();
  table->pad(8);
  table->align(Align::TOP);
  table->defaults().space(0, 0, 1, 0).expand(1, 0);
  for (const std::vector<Row>& group : groups) {
    if (group.empty()) continue;
    if (table->cellCount() > 0) {
      table->add().height(gap);
      table->row();
    }
    for (const Row& row : group) {
      table->add(make<Label>(row.name, textStyle(ui.skin))).align(Align::LEFT);
      const auto value = make<Label>(row.value, textStyle(ui.skin));
      value->setShortened(true);
      table->add(value).align(Align::RIGHT);
      table->row();
    }
  }
  setContent(table);
}

}  // namespace pavrek
