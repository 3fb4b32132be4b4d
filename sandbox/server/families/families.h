// What the server does with the client's packets. Each family of packets has a file of its own here, with a
// function for each packet and one that adds them all:
//
//   void open(Game& game, Character& who, const BankOpenClientPacket& in) { ... who.player->send(...); }
//   void addBank(Game& game) { game.handlers.add(open); ... }
//
// A new family is a new file, a line here, and a line in families.cpp.
#pragma once
#include "protocol/packets/server/entry.h"
#include "sandbox/server/game.h"

namespace pavrek::sandbox {

void addHandshake(Game&);
void addAccounts(Game&);
void addCharacters(Game&);
void addEntering(Game&);
void addTalk(Game&);

void addAllFamilies(Game&);

// What some of them share.
void leaveGame(Game&, Character&);
void sendMapFile(Game&, Player&, protocol::InitReplyCode, const Map&);

// Failures on demand: true when one was played instead of an answer; a file as it is, or made bad.
bool playFailure(Game&, Player&, const Packet&);
protocol::Bytes spoilt(Game&, protocol::Bytes file);

}  // namespace pavrek::sandbox
