// What players say, and how fast the answer comes.
#include "protocol/packets/client/talk.h"

#include "protocol/packets/server/talk.h"
#include "sandbox/server/families/families.h"

namespace pavrek::sandbox {

using namespace protocol;

namespace {

void measure(Game&, Player& player, const MessagePingClientPacket&) {
  player.send(MessagePongServerPacket{});
}

}  // namespace

void addTalk(Game& game) { game.handlers.add(measure); }

}  // namespace pavrek::sandbox
