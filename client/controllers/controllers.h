// All controllers. The application owns them; they live as long as the session.
//
// A controller is a plain class that is built with the session, registers its handlers there and keeps
// nothing but the reference. It gets one line below:
//
//   BankController bank{session};
//
// Only the application and the screens include this file. A screen hands each presenter the controllers it
// needs, `BankPresenter(controllers.bank, ...)`, so a presenter includes only theirs.
#pragma once

namespace pavrek {

class ClientSession;

struct Controllers {
  explicit Controllers(ClientSession& session) : session(session) {}
  ClientSession& session;
};

}  // namespace pavrek
