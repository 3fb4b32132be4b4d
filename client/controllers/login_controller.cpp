#include "client/controllers/login_controller.h"

#include "client/core/text_util.h"
#include "client/net/client_session.h"
#include "client/state/session_state.h"
#include "protocol/packets/client/welcome.h"
#include "protocol/packets/server/welcome.h"

namespace pavrek {

namespace {

using Reply = LoginReplyServerPacket;

struct Refusal {
  LoginReplyCode code;
  void (LoginView::*notice)();
};
constexpr Refusal refusals[] = {
    {LoginReplyCode::WRONG_USER, &LoginView::showWrongUser},
    {LoginReplyCode::WRONG_USER_PASSWORD, &LoginView::showWrongPassword},
    {LoginReplyCode::BANNED, &LoginView::showBanned},
    {LoginReplyCode::LOGGED_IN, &LoginView::showAlreadyLoggedIn},
    {LoginReplyCode::BUSY, &LoginView::showBusy},
};

}  // namespace

LoginController::LoginController(ClientSession& session) : session_(session) {
  session.on<Reply>([this, &session](const Reply& reply) {
    if (const auto* ok = as<Reply::ReplyCodeDataOk>(reply.replyCodeData)) {
      SessionState& state = session.state();
      if (state.clientState > ClientState::LOGGED_IN) return;  // a late answer must not reopen the menu
      state.characters.characters = ok->characters;
      state.clientState = ClientState::LOGGED_IN;
      return listeners.notifyListeners(&LoginView::showCharacterList);
    }
    for (const auto& [code, notice] : refusals) {
      if (reply.replyCode == code) listeners.notifyListeners(notice);
    }
  });
}

void LoginController::login(const std::string& name, const std::string& password) {
  if (TextUtil::anyEmpty({name, password})) return;
  if (name.size() < 4 || name.size() > 16) return listeners.notifyListeners(&LoginView::showWrongUser);
  if (password.size() < 6 || password.size() > 16) {
    return listeners.notifyListeners(&LoginView::showWrongPassword);
  }
  session_.ask<Reply>(LoginRequestClientPacket{.username = name, .password = password});
}

}  // namespace pavrek
