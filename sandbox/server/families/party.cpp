// Parties.
#include <algorithm>

#include "sandbox/server/families/families.h"
#include "sandbox/server/families/party.h"

namespace pavrek::sandbox {

std::vector<Player*> partyOf(Game& game, const Character& who) {
  std::vector<Player*> players;
  for (const Party& party : game.parties)
    if (std::ranges::count(party.members, who.player->id))
      for (const int id : party.members) players.push_back(game.player(id));
  return players;
}

}  // namespace pavrek::sandbox
