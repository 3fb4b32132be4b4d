#include "client/presenters/account_presenter.h"

#include "client/ui/menu/menu_root.h"

namespace pavrek {

using enum DialogMessage;

AccountPresenter::AccountPresenter(MenuRoot& root, AccountController& accountController)
    : menu(root), controller(accountController), subscription(controller.listeners.subscribe(*this)) {
  onChange(*menu.accountForm->createButton, [this] { controller.checkAccountName(form()); });
  onChange(*menu.passwordWindow->okButton, [this] { changePassword(); });
}

AccountForm AccountPresenter::form() const {
  const AccountCreationForm& page = *menu.accountForm;
  return {page.nameField->text(),    page.passwordField->text(), page.repetitionField->text(),
          page.detail1Field->text(), page.detail2Field->text(),  page.emailField->text()};
}

void AccountPresenter::changePassword() {
  const ChangePasswordWindow& window = *menu.passwordWindow;
  controller.changePassword(window.nameField->text(), window.currentField->text(),
                            window.passwordField->text(), window.repetitionField->text());
}

// The form and the window share the controller: the window lies over the form's page.
void AccountPresenter::askForName(DialogMessage reason) {
  const auto& window = menu.passwordWindow;
  menu.askAgain(window->isOpen() ? *window->nameField : *menu.accountForm->nameField, reason);
}

void AccountPresenter::askForPassword(DialogMessage reason) {
  const auto ask = [&](const auto& asked) {
    asked.repetitionField->setText("");
    menu.askAgain(*asked.passwordField, reason);
  };
  menu.passwordWindow->isOpen() ? ask(*menu.passwordWindow) : ask(*menu.accountForm);
}

void AccountPresenter::showMissingFields() { menu.tell(ACCOUNT_MISSING_FIELDS); }
void AccountPresenter::showEmailInvalid() {
  menu.askAgain(*menu.accountForm->emailField, ACCOUNT_EMAIL_INVALID);
}

void AccountPresenter::showAccountApproved() {
  if (!menu.shows(menu.accountForm)) return;  // the player has left it meanwhile
  menu.waitWindow->start(*menu.windows, [this] { controller.createAccount(form()); });
}

void AccountPresenter::showAccountCreated() {
  menu.showMainMenu();
  menu.tell(ACCOUNT_CREATED);
}

void AccountPresenter::showAccountRequestDenied() {
  menu.showMainMenu();
  menu.tell(ACCOUNT_REQUEST_DENIED);
}

void AccountPresenter::showPasswordChangeFailed() {
  menu.passwordWindow->currentField->setText("");
  menu.askAgain(*menu.passwordWindow->nameField, ACCOUNT_CHANGE_FAILED);
}

void AccountPresenter::showPasswordChanged() {
  menu.passwordWindow->close();
  menu.tell(ACCOUNT_CHANGED);
}

}  // namespace pavrek
