// Refusals that the server sends because of its rules, or because a Failure asks for them.
#pragma once
#include <tuple>

#include "protocol/packets/server/entry.h"
#include "protocol/packets/server/welcome.h"
#include "sandbox/server/game.h"

namespace pavrek::sandbox {

inline void refuse(Player& player, protocol::AccountReplyCode code) {
  using Reply = protocol::AccountReplyServerPacket;
  player.send(Reply{.replyCode = code, .replyCodeData = Reply::ReplyCodeDataNo{}});
}
inline void refuse(Player& player, protocol::LoginReplyCode code) {
  using Reply = protocol::LoginReplyServerPacket;
  player.send(Reply{.replyCode = code, .replyCodeData = Reply::ReplyCodeDataNo{}});
}
inline void refuse(Player& player, protocol::CharacterReplyCode code) {
  using Reply = protocol::CharacterReplyServerPacket;
  player.send(Reply{.replyCode = code, .replyCodeData = Reply::ReplyCodeDataNo{}});
}
inline void refuse(Player& player, protocol::WelcomeCode code) {
  player.send(protocol::WelcomeReplyServerPacket{.welcomeCode = code});
}

inline constexpr std::tuple oldestClient{0, 0, 3};
inline void refuseVersion(Player& player, int patch = std::get<2>(oldestClient)) {
  using Reply = protocol::InitInitServerPacket;
  player.send(Reply{
      .replyCode = protocol::InitReplyCode::OUT_OF_DATE,
      .replyCodeData = Reply::ReplyCodeDataOutOfDate{.version = {.major = 0, .minor = 0, .patch = patch}}});
}

}  // namespace pavrek::sandbox
