// Logging in with an account.
#pragma once
#include <string>

#include "framework/listeners.h"

namespace pavrek {

class ClientSession;

struct LoginView {
  virtual ~LoginView() = default;
  virtual void showWrongUser() = 0;
  virtual void showWrongPassword() = 0;
  virtual void showCharacterList() = 0;  // the player is logged in
  virtual void showBanned() = 0;
  virtual void showAlreadyLoggedIn() = 0;
  virtual void showBusy() = 0;
};

class LoginController {
public:
  explicit LoginController(ClientSession&);
  ListenerRegistry<LoginView> listeners;

  void login(const std::string& name, const std::string& password);

private:
  ClientSession& session_;
};

}  // namespace pavrek
