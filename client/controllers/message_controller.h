// Messages from the server itself.
#pragma once
#include <string>
#include <vector>

#include "framework/listeners.h"

namespace pavrek {

class ClientSession;

struct MessageView {
  virtual ~MessageView() = default;
  virtual void showServerText(const std::string& title, const std::vector<std::string>& lines) {}
};

class MessageController {
public:
  explicit MessageController(ClientSession&);
  ListenerRegistry<MessageView> listeners;
};

}  // namespace pavrek
