// New accounts and new passwords.
#pragma once
#include "client/controllers/account_controller.h"
#include "client/core/text_keys.h"

namespace pavrek {

class MenuRoot;

class AccountPresenter : AccountView {
public:
  AccountPresenter(MenuRoot&, AccountController&);

private:
  AccountForm form() const;
  void changePassword();
  void askForName(DialogMessage reason);
  void askForPassword(DialogMessage reason);

  void showMissingFields() override;
  void showUsernameShort() override { askForName(DialogMessage::ACCOUNT_USERNAME_SHORT); }
  void showUsernameObvious() override { askForName(DialogMessage::ACCOUNT_USERNAME_OBVIOUS); }
  void showPasswordShort() override { askForPassword(DialogMessage::ACCOUNT_PASSWORD_SHORT); }
  void showPasswordObvious() override { askForPassword(DialogMessage::ACCOUNT_PASSWORD_OBVIOUS); }
  void showPasswordMismatch() override { askForPassword(DialogMessage::ACCOUNT_PASSWORD_MISMATCH); }
  void showEmailInvalid() override;

  void showAccountExists() override { askForName(DialogMessage::ACCOUNT_EXISTS); }
  void showAccountNotApproved() override { askForName(DialogMessage::ACCOUNT_NOT_APPROVED); }
  void showAccountApproved() override;
  void showAccountCreated() override;
  void showAccountRequestDenied() override;
  void showPasswordChangeFailed() override;
  void showPasswordChanged() override;

  MenuRoot& menu_;
  AccountController& controller_;
  const Subscription subscription_;
};

}  // namespace pavrek
