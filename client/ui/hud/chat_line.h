// What somebody said, or what the game has to tell, as a line of the chat.
#pragma once
#include <optional>
#include <string>

#include "client/ui/toolkit/icons.h"

namespace pavrek {

enum class ChatTab { SCR, GLB, GRP, SYS };
enum class ChatLineKind { DEFAULT, PRIVATE, PARTY, GUILD, ADMIN, ANNOUNCE, SERVER, ERROR };

struct ChatLine {
  std::string message;
  std::optional<MessageIcon> icon = {};
  std::string sender = {};
  ChatLineKind kind = ChatLineKind::DEFAULT;
};

}  // namespace pavrek
