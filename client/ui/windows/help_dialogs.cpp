#include "client/ui/windows/help_dialogs.h"

#include "client/ui/toolkit/hover_panels.h"

namespace pavrek {

HelpDialog::HelpDialog(const UiContext& context)
    : DialogWindow(context, DialogSize::HELP),
      reportLink(linkButton(ui, UiText::HELP_REPORT)),
      messageAdminLink(linkButton(ui, UiText::HELP_MESSAGE_ADMIN)) {
  name = "HelpDialog";
  reportLink->name = "reportLink";
  messageAdminLink->name = "messageAdminLink";
  setTitleByKey(UiText::HELP_TITLE);
  const auto page = columnOf(
      {newTextRow(ui.texts.formatText("%s\n\n%s\n", UiText::HELP_INFO_1, UiText::HELP_INFO_2)),
       make<FramedContainer>(ui.skin, linkButton(ui, UiText::HELP_RECOVER_PASSWORD)),
       make<FramedContainer>(ui.skin, reportLink), make<FramedContainer>(ui.skin, messageAdminLink)});
  page->pad = {6, 1, 6, 1};
  setContent(page);
  setButtons({closingButton(*this, StandardButtonKind::CANCEL)});
}

InformationDialog::InformationDialog(const UiContext& context) : DialogWindow(context) {
  name = "InformationDialog";
  setButtons({closingButton(*this, StandardButtonKind::CANCEL)});
}

void InformationDialog::showGroups(const std::vector<std::vector<Row>>& groups) {
  constexpr float roomBetween = 20;
  const auto table = make<Table>();
  table->pad(8);
  table->defaults().space(0, 0, 1, 0).expand(1, 0);
  for (const std::vector<Row>& group : groups) {
    if (table->cellCount() > 0) {
      table->add().height(roomBetween);
      table->row();
    }
    for (const Row& row : group) {
      table->add(make<Label>(ui.texts.getText(row.name), textStyle(ui.skin))).align(Align::LEFT);
      table->add(make<Label>(row.value, textStyle(ui.skin))).align(Align::RIGHT);
      table->row();
    }
  }
  setContent(table);
}

}  // namespace pavrek
