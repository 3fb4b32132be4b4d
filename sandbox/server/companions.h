// Two players without a connection, so that one person alone sees what needs two. Like any client they hear
// what the server sends, and answer with client packets.
#pragma once
#include "sandbox/server/game.h"

namespace pavrek::sandbox {

inline constexpr int robin = 1001, sally = 1002;  // player ids, and ids of their characters

void addCompanions(Game&);
void hear(Game&, Player& companion, const Packet&);

}  // namespace pavrek::sandbox
