#include "client/ui/menu/account_windows.h"

#include "client/ui/toolkit/text_fields.h"

namespace pavrek {

namespace {

std::shared_ptr<ScrollPanel> panelOf(const UiContext& ui, const std::vector<UiText>& paragraphs) {
  std::vector<ActorPtr> labels;
  for (const UiText key : paragraphs) labels.push_back(newParagraph(ui.skin, ui.texts.getText(key)));
  auto column = columnOf(std::move(labels), 12);
  column->pad = {8, 8, 8, 8};
  auto panel = make<ScrollPanel>(ui);
  panel->scrollPane->setActor(std::move(column));
  return panel;
}

}  // namespace

ScrollingTextWindow::ScrollingTextWindow(const UiContext& context, const std::vector<UiText>& paragraphs)
    : GameWindow(context), textArea_(panelOf(ui, paragraphs)) {
  name = "ScrollingTextWindow";
  closesOnEscape = true;
  setPicture("ScrollingTextWindow");
  pad(65, 23, 15, 23);
  add(textArea_).padBottom(10).grow();
  row();
  add(closingButton(*this, StandardButtonKind::OK)).expand(1, 0);
}

void ScrollingTextWindow::open(Actor& layer) {
  GameWindow::open(layer);
  textArea_->setScrollPercentY(0);
  textArea_->scrollPane->takeScrollFocus();
}

WaitWindow::WaitWindow(const UiContext& context, DialogMessage reason)
    : GameWindow(context),
      bar_(make<FillBar>(plainBarStyle(ui.skin, ui.skin.drawable("WaitBar"), 0xb4dce6ff))) {
  name = "WaitWindow";
  setPicture("MenuMessageBox");
  const auto newLabel = [&](const std::string& text) {
    return make<Label>(text, textStyle(ui.skin, TextColour::TITLE));
  };
  put(newLabel(ui.texts.getDialogTitle(reason)), 60, 124);
  put(newLabel(ui.texts.getDialogMessage(reason)), 19, 84);
  put(bar_, 14, 52);
  put(closingButton(*this, StandardButtonKind::CANCEL), 181, 15);
  WaitWindow::reset();
}

void WaitWindow::start(Actor& layer, const Callback<void()>& whenOver) {
  constexpr int wait = 120;
  close();
  open(layer);
  every(1, [this, whenOver, seconds = 0]() mutable {
    bar_->setPart(static_cast<float>(++seconds) / wait);
    if (seconds < wait) return;
    close();
    whenOver();
  });
}

void WaitWindow::reset() {
  clearTimers();
  bar_->setPart(0);
}

ChangePasswordWindow::ChangePasswordWindow(const UiContext& context)
    : GameWindow(context),
      nameField(newAccountNameField(ui, plainFieldStyle(ui.skin))),
      currentField(newPasswordField(ui, plainFieldStyle(ui.skin))),
      passwordField(newPasswordField(ui, plainFieldStyle(ui.skin))),
      repetitionField(newPasswordField(ui, plainFieldStyle(ui.skin))),
      okButton(actionButton(ui, StandardButtonKind::OK)) {
  name = "ChangePasswordWindow";
  setPicture("ChangePasswordWindow");
  nameField->name = "nameField";
  currentField->name = "currentField";
  passwordField->name = "passwordField";
  repetitionField->name = "repetitionField";
  for (float y = 161; const auto& field : {nameField, currentField, passwordField, repetitionField}) {
    field->setSize(131, 19);
    put(field, 206, y);
    y -= 30;
  }
  put(okButton, 157, 16);
  put(closingButton(*this, StandardButtonKind::CANCEL), 250, 16);
}

void ChangePasswordWindow::open(Actor& layer) {
  GameWindow::open(layer);
  nameField->takeKeyboardFocus();
}

void ChangePasswordWindow::reset() {
  for (const auto& field : {nameField, currentField, passwordField, repetitionField}) { field->setText(""); }
}

}  // namespace pavrek
