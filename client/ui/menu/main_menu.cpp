#include "client/ui/menu/main_menu.h"

#include "client/ui/toolkit/text_fields.h"

namespace pavrek {

LoginWindow::LoginWindow(const UiContext& context)
    : GameWindow(context),
      nameField(newAccountNameField(ui, boxedFieldStyle(ui.skin))),
      passwordField(newPasswordField(ui, boxedFieldStyle(ui.skin))),
      connectButton(actionButton(ui, StandardButtonKind::CONNECT)),
      cancelButton(actionButton(ui, StandardButtonKind::CANCEL)) {
  name = "LoginWindow";
  modal = draggable = false;
  touchable = Touchable::CHILDREN_ONLY;  // the menu lies around it and behind it
  setPicture("LoginWindow");

  nameField->name = "nameField";
  passwordField->name = "passwordField";
  for (const auto& field : {nameField, passwordField}) field->setSize(141, 21);
  put(nameField, 136, 107);
  put(passwordField, 136, 71);
  put(connectButton, 94, 26);
  put(cancelButton, 186, 26);
}

void LoginWindow::open(Actor& menu) {
  GameWindow::open(menu);
  setPosition(255, 28);
  nameField->takeKeyboardFocus();
}

void LoginWindow::reset() {
  nameField->setText("");
  passwordField->setText("");
}

MainMenu::MainMenu(const UiContext& ui)
    : MenuPage(ui.skin, "MainMenuPicture", 4),
      createAccountButton(actionMenuButton(ui, MainMenuButtonKind::CREATE_ACCOUNT)),
      playButton(actionMenuButton(ui, MainMenuButtonKind::PLAY_GAME)),
      creditsButton(actionMenuButton(ui, MainMenuButtonKind::VIEW_CREDITS)),
      exitButton(actionMenuButton(ui, MainMenuButtonKind::EXIT_GAME)),
      versionLabel(make<Label>("", textStyle(ui.skin, 0xbeaa96ff))),
      loginWindow(make<LoginWindow>(ui)) {
  name = "MainMenu";
  createAccountButton->name = "createAccountButton";
  playButton->name = "playButton";
  creditsButton->name = "creditsButton";
  exitButton->name = "exitButton";
  versionLabel->name = "versionLabel";

  auto column = make<Table>();
  for (const auto& button : {createAccountButton, playButton, creditsButton, exitButton}) {
    column->add(button).padBottom(button == exitButton ? 15 : 0);
    column->row();
  }
  column->add(versionLabel).padBottom(3).align(Align::LEFT);
  add(column).padLeft(15).align(Align::BOTTOM);
  add(picture_).expand().align(Align::BOTTOM | Align::RIGHT);
}

void MainMenu::reset() {
  MenuPage::reset();
  loginWindow->close();
}

}  // namespace pavrek
