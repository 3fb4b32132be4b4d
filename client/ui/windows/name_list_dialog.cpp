#include "client/ui/windows/name_list_dialog.h"

#include <algorithm>

#include "client/ui/toolkit/hover_panels.h"

namespace pavrek {

NameListDialog::NameListDialog(const UiContext& context, UiText kind) : DialogWindow(context), kind_(kind) {
  const auto addButton = actionButton(ui, StandardButtonKind::ADD);
  addButton->name = "addButton";
  onChange(*addButton, [this] { onAdd(); });
  setButtons({addButton, closingButton(*this, StandardButtonKind::CANCEL)});
}

void NameListDialog::showNames(const std::string& owner, const std::set<std::string>& names,
                               const std::vector<std::string>& online) {
  titleLabel->setText(ui.texts.formatText("%s's %s [%s]", TextUtil::capitalize(owner), kind_, names.size()));
  const auto colourOf = [&](const std::string& name) -> uint32_t {
    if (kind_ == UiText::IGNORE_LIST) return TextColour::DIALOG;
    return std::ranges::find(online, name) != online.end() ? 0xf0f0f0ff : 0xb4b4b4ff;
  };
  std::vector<ActorPtr> rows;
  for (const std::string& name : names) {
    const auto row = make<FramedContainer>(
        ui.skin, make<Label>(TextUtil::capitalize(name), textStyle(ui.skin, colourOf(name))));
    row->pad(0, 8, 0, 8);
    onClick(*row, [this, name] { onChoose(name); });
    onClick(
        *row,
        [this, name] {
          ignoreDoubleClick();
          onRemove(name);
        },
        1);
    rows.push_back(row);
  }
  setContent(columnOf(std::move(rows)));
}

}  // namespace pavrek
