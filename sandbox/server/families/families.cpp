#include "sandbox/server/families/families.h"

namespace pavrek::sandbox {

void addAllFamilies(Game& game) {
  for (const auto add : {addHandshake, addAccounts, addCharacters, addEntering, addTalk}) add(game);
}

}  // namespace pavrek::sandbox
