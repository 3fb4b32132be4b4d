// What the server does with the client's packets. Most files here handle packets that belong together, with a
// function for each of them and one that adds them all:
//
//   void open(Game& game, Character& who, const BankOpenClientPacket& in) { ... who.player->send(...); }
//   void addBank(Game& game) { game.handlers.add(open); ... }
//
// A new file of this kind also needs a line here and an entry in families.cpp.
#pragma once
#include "protocol/packets/client/services.h"
#include "sandbox/server/game.h"

namespace pavrek::sandbox {

void addHandshake(Game&);
void addAccounts(Game&);
void addCharacters(Game&);
void addEntering(Game&);
void addWalking(Game&);
void addGestures(Game&);
void addWarps(Game&);
void addTalk(Game&);
void addPlayerLists(Game&);
void addHarm(Game&);
void addNpcs(Game&);
void addAttacks(Game&);
void addSpells(Game&);
void addHazards(Game&);
void addItems(Game&);
void addEquipment(Game&);
void addTraining(Game&);
void addStorage(Game&);
void addQuests(Game&);
void addShop(Game&);
void addBank(Game&);
void addBarber(Game&);
void addInn(Game&);
void addWedding(Game&);
void addTeacher(Game&);
void addBoards(Game&);
void addMusic(Game&);
void addParty(Game&);
void addTrade(Game&);
void addGuild(Game&);
void addStaff(Game&);

void addAllFamilies(Game&);

}  // namespace pavrek::sandbox
