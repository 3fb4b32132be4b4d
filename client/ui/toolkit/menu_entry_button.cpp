#include "client/ui/toolkit/menu_entry_button.h"

#include "framework/groups.h"
#include "framework/image.h"

namespace pavrek {

namespace {

ButtonStyle litStyle(const Skin& skin) {
  const DrawablePtr wash = skin.newDrawable("PIXEL", {1, 1, 1, 0.1f});
  return {.down = wash, .over = wash};
}

}  // namespace

MenuEntryButton::MenuEntryButton(const UiContext& ui, DrawablePtr picture, const std::string& titleText,
                                 const std::string& messageText, ActorPtr overPicture)
    : Button(litStyle(ui.skin)),
      title(make<HighlightLabel>(ui, titleText)),
      message(make<HighlightLabel>(ui, messageText)) {
  for (const auto& line : {title, message}) {
    line->setWrap(false);
    line->setShortened(true);
  }
  pad(2, 0, 2, 0);
  add(groupOf(Group::LAYERS, {make<Image>(std::move(picture)), std::move(overPicture)}))
      .size(64, 32)
      .pad(0, 4, 0, 4);
  const auto lines = make<Table>();
  lines->defaults().align(Align::LEFT);
  lines->add(title);
  lines->row();
  lines->add(message);
  add(lines).expand().align(Align::LEFT);
}

MenuEntryButton::MenuEntryButton(const UiContext& ui, DialogMenuIcon icon)
    : MenuEntryButton(ui, iconOf(ui.skin, icon)) {}

MenuEntryButton::MenuEntryButton(const UiContext& ui, DialogMenuIcon icon, UiText titleKey, UiText messageKey)
    : MenuEntryButton(ui, iconOf(ui.skin, icon), ui.texts.getText(titleKey), ui.texts.getText(messageKey)) {}

ActorPtr entriesOf(std::vector<ActorPtr> entries) {
  const auto column = groupOf(Group::VERTICAL, std::move(entries), 1);
  column->fill = 1;
  column->expand = true;
  column->align = Align::CENTRE;
  return column;
}

}  // namespace pavrek
