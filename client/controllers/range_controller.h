// Keeps the picture of who is near complete: asks for those whom the server named but never described.
#pragma once

namespace pavrek {

class ClientSession;

class RangeController {
public:
  explicit RangeController(ClientSession&);

  void refresh();  // asks for everything anew

private:
  void askForUnknown();

  ClientSession& session_;
};

}  // namespace pavrek
