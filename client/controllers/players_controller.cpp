#include "client/controllers/players_controller.h"

#include <algorithm>

#include "client/net/client_session.h"
#include "client/state/session_state.h"
#include "framework/text.h"
#include "protocol/packets/client/players.h"
#include "protocol/packets/server/fight.h"

namespace pavrek {

namespace {

constexpr size_t minNameLength = 4;

template <class Test> std::vector<OnlinePlayer> select(std::vector<OnlinePlayer> players, Test test) {
  std::erase_if(players, std::not_fn(test));
  return players;
}

}  // namespace

PlayersController::PlayersController(ClientSession& session) : session_(session) {
  session.on<PlayersAgreeServerPacket>(
      [&session](const auto& packet) { session.state().entities.addNearby(packet.nearby); });
  session.on<PlayersRemoveServerPacket>([&session](const auto& packet) {
    session.state().entities.removeCharacterAnimated(packet.playerId, WarpEffect::SCROLL);
  });
  session.on<AvatarRemoveServerPacket>([&session](const auto& packet) {
    const WarpEffect effect = packet.warpEffect ? *packet.warpEffect : WarpEffect::NONE;
    session.state().entities.removeCharacterAnimated(packet.playerId, effect);
  });
  session.on<AvatarAgreeServerPacket>(
      [&session](const auto& packet) { session.state().entities.changeAppearance(packet.change); });
}

bool PlayersController::addFriend(const std::string& name) {
  if (name.size() < minNameLength) return false;
  session_.state().relations.addFriend(name);
  return true;
}

bool PlayersController::addIgnored(const std::string& name) {
  if (name.size() < minNameLength) return false;
  session_.state().relations.addIgnored(name);
  return true;
}

void PlayersController::requestOnlinePlayers() { session_.send(PlayersRequestClientPacket{}); }
void PlayersController::requestOnlineFriends() { session_.send(PlayersListClientPacket{}); }

std::vector<OnlinePlayer> PlayersController::onlineFriends() const {
  const FriendIgnoreLists& relations = session_.state().relations;
  return select(relations.onlinePlayers(),
                [&](const OnlinePlayer& player) { return relations.isFriend(*player.name); });
}

std::vector<OnlinePlayer> PlayersController::onlineGuildMembers() const {
  const std::string own = trim(session_.state().player.guildTag);
  return select(session_.state().relations.onlinePlayers(), [&](const OnlinePlayer& player) {
    return !own.empty() && equalIgnoringCase(trim(*player.guildTag), own);
  });
}

std::vector<OnlinePlayer> PlayersController::onlineAdmins() const {
  return select(session_.state().relations.onlinePlayers(), [](const OnlinePlayer& player) {
    using enum CharacterIcon;
    const auto staff = {GM, HGM, GM_PARTY, HGM_PARTY};
    return std::ranges::find(staff, *player.icon) != staff.end();
  });
}

}  // namespace pavrek
