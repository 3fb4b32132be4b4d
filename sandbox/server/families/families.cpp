#include "sandbox/server/families/families.h"

namespace pavrek::sandbox {

void addAllFamilies(Game& game) {
  for (const auto add :
       {addHandshake, addAccounts,    addCharacters, addEntering, addWalking, addGestures, addWarps,
        addTalk,      addPlayerLists, addHarm,       addNpcs,     addAttacks, addSpells,   addHazards,
        addItems,     addEquipment,   addTraining,   addStorage,  addQuests,  addShop,     addBank,
        addBarber,    addInn,         addWedding,    addTeacher,  addBoards,  addMusic,    addParty,
        addTrade,     addGuild,       addStaff})
    add(game);
}

}  // namespace pavrek::sandbox
