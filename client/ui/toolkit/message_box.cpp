#include "client/ui/toolkit/message_box.h"

#include "framework/scroll_pane.h"

namespace pavrek {

MessageBox::MessageBox(const UiContext& context, const std::string& picture)
    : OkDialog(context),
      titleLabel(make<Label>("", textStyle(ui.skin, TextColour::TITLE))),
      messageLabel(newParagraph(ui.skin, "", TextColour::MESSAGE)) {
  name = picture;
  titleLabel->name = "titleLabel";
  messageLabel->name = "messageLabel";
  titleLabel->setShortened(true);
  buttonRow_->align = Align::RIGHT;

  setPicture(picture);
  pad(13, 20, 13, 16);
  add(titleLabel).padBottom(12).grow(1, 0);
  row();
  add(make<ScrollPane>(messageLabel)).grow();
  row();
  add(buttonRow_).grow(1, 0);
  setType(MessageBoxType::INFO);
}

MessageBox& MessageBox::setType(MessageBoxType type) {
  if (type == MessageBoxType::CONFIRM) {
    buttonRow_->addActor(cancelButton_);
  } else {
    cancelButton_->remove();
    okAction_ = {};
  }
  return *this;
}

MessageBox& MessageBox::setTitleByMessageKey(DialogMessage key) {
  titleLabel->setText(ui.texts.getDialogTitle(key));
  return *this;
}

MessageBox& MessageBox::setTitleAndMessage(DialogMessage key) {
  messageLabel->setText(ui.texts.getDialogMessage(key));
  return setTitleByMessageKey(key);
}

MessageBox& MessageBox::setOkAction(Callback<bool()> action) {
  okAction_ = std::move(action);
  return *this;
}

void MessageBox::reset() {
  titleLabel->setText("");
  messageLabel->setText("");
  okAction_ = {};
}

ExitConfirmBox::ExitConfirmBox(const UiContext& context) : MessageBox(context) {
  name = "ExitConfirmBox";
  allowsWindowsAbove = false;
  setType(MessageBoxType::CONFIRM);
}

}  // namespace pavrek
