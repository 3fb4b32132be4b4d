#include "client/presenters/login_presenter.h"

#include "client/net/client_session.h"
#include "client/state/session_state.h"
#include "client/ui/menu/menu_root.h"

namespace pavrek {

using enum DialogMessage;

LoginPresenter::LoginPresenter(MenuRoot& root, ClientSession& clientSession, ConnectionController& connection,
                               InitController& init, LoginController& login)
    : menu(root),
      session(clientSession),
      loginController(login),
      subscriptions{connection.listeners.subscribe(*this), init.listeners.subscribe(*this),
                    login.listeners.subscribe(*this)} {
  const MainMenu& mainMenu = *menu.mainMenu;
  onChange(*mainMenu.createAccountButton, [this] { connectFor([this] { menu.showAccountForm(); }); });
  onChange(*mainMenu.playButton, [this] { connectFor([this] { menu.mainMenu->showLogin(); }); });
  onChange(*menu.corner->cornerButton, [this] { goBack(); });

  const LoginWindow& box = *mainMenu.loginWindow;
  onChange(*box.connectButton, [this] { logIn(); });
  onChange(*box.cancelButton, [this] { menu.showMainMenu(); });
  box.passwordField->typed = [this](char character) {
    if (character == '\n') logIn();
  };
}

void LoginPresenter::goBack() {
  if (menu.shows(menu.characterSelection)) session.disconnect();
  menu.showMainMenu();
}

void LoginPresenter::connectFor(Callback<void()> step) {
  nextStep = std::move(step);
  session.connect();
  if (session.state().clientState != ClientState::UNINITIALIZED) nextStep();
}

void LoginPresenter::logIn() {
  const LoginWindow& box = *menu.mainMenu->loginWindow;
  loginController.login(box.nameField->text(), box.passwordField->text());
}

void LoginPresenter::showConnectFailed() { menu.tell(CONNECTION_NOT_FOUND); }

void LoginPresenter::showConnectionLost() {
  menu.windows->clearChildren();
  menu.showMainMenu();
  menu.tell(CONNECTION_LOST);
}

void LoginPresenter::refuse(DialogMessage reason) {
  menu.ui.playSound(SoundEffect::SHUTDOWN);
  menu.tell(reason);
}

void LoginPresenter::showOutOfDate(const Version& required) {
  refuse(INIT_OUTDATED);
  menu.messageBox->setMessageFormatted("%s %s.%s.%s", INIT_OUTDATED, *required.major, *required.minor,
                                       *required.patch);
}

void LoginPresenter::showWrongUser() {
  menu.askAgain(*menu.mainMenu->loginWindow->nameField, LOGIN_WRONG_USER);
}

void LoginPresenter::showWrongPassword() {
  menu.askAgain(*menu.mainMenu->loginWindow->passwordField, LOGIN_WRONG_USER_PASSWORD);
}

void LoginPresenter::showCharacterList() {
  menu.ui.playSound(SoundEffect::SYSTEM);
  menu.showCharacters(session.state().characters.characters);
}

void LoginPresenter::showBanned() { menu.tell(LOGIN_BANNED); }
void LoginPresenter::showAlreadyLoggedIn() { menu.tell(LOGIN_LOGGED_IN); }
void LoginPresenter::showBusy() { menu.tell(LOGIN_REFUSED); }

}  // namespace pavrek
