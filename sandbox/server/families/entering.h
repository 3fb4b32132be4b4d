// The way out of the game, and map files on their way to a client.
#pragma once
#include "protocol/packets/server/entry.h"
#include "sandbox/server/game.h"

namespace pavrek::sandbox {

void leaveGame(Game&, Character&);
void welcomeAgain(Game&, Character&);  // both replies once more, the news being empty
void sendMapFile(Game&, Player&, protocol::InitReplyCode, const Map&);

}  // namespace pavrek::sandbox
