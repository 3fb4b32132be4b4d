#include "client/ui/toolkit/dialog_window.h"

#include "client/ui/toolkit/hover_panels.h"
#include "protocol/data/enum_table.h"

namespace pavrek {

namespace {

constexpr EnumTable<DialogSize, const char*> pictures{{
    {DialogSize::DEFAULT, "DialogWindow"},
    {DialogSize::LARGE, "LargeDialogWindow0"},
    {DialogSize::SMALL, "SmallDialogWindow"},
    {DialogSize::HELP, "HelpDialogWindow"},
}};

}  // namespace

DialogWindow::DialogWindow(const UiContext& context, DialogSize size)
    : GameWindow(context),
      titleLabel(make<Label>("", textStyle(ui.skin))),
      textArea_(make<ScrollPanel>(ui)),
      buttonRow_(groupOf(Group::HORIZONTAL, {})) {
  closesOnEscape = true;
  titleLabel->name = "titleLabel";
  titleLabel->setShortened(true);
  buttonRow_->align = Align::CENTRE;
  setPicture(pictures[size]);
  pad(14, 13, 9, 15);
  add(titleLabel).pad(2, 8, 12, 0).align(Align::LEFT).fill();
  row();
  add(textArea_).grow();
  row();
  add(buttonRow_).padTop(8).height(29).grow(1, 0);
}

void DialogWindow::open(Actor& layer) {
  GameWindow::open(layer);
  textArea_->scrollPane->takeScrollFocus();
}

void DialogWindow::reset() { textArea_->setScrollPercentY(0); }

void DialogWindow::setTitleByKey(UiText key) { titleLabel->setText(ui.texts.getText(key)); }

void DialogWindow::setContent(ActorPtr content) { textArea_->scrollPane->setActor(std::move(content)); }

void DialogWindow::setButtons(const std::vector<ActorPtr>& buttons) {
  buttonRow_->clearChildren();
  for (const ActorPtr& button : buttons) buttonRow_->addActor(button);
}

std::shared_ptr<HighlightLabel> DialogWindow::newTextRow(const std::string& text) const {
  return make<HighlightLabel>(ui, text, TextColour::DIALOG, 8);
}

std::shared_ptr<HighlightLabel> DialogWindow::newTextRowByKey(UiText key) const {
  return newTextRow(ui.texts.getText(key));
}

ActorPtr DialogWindow::newLinkRow(UiText key, Callback<void()> onPress) const {
  const auto link = linkButton(ui, key);
  onChange(*link, [onPress = std::move(onPress)] { onPress(); });
  return make<FramedContainer>(ui.skin, link);
}

}  // namespace pavrek
