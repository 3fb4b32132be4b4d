#include "client/controllers/range_controller.h"

#include <algorithm>

#include "client/net/client_session.h"
#include "client/state/session_state.h"
#include "protocol/packets/client/movement.h"
#include "protocol/packets/server/movement.h"

namespace pavrek {

namespace {

constexpr std::ptrdiff_t mostAtOnce = 252;
constexpr int refreshTime = 1200;  // milliseconds
constexpr int longestWait = 5000;  // for the answer, should none come

std::vector<int> takeSome(std::vector<int>& ids) {
  const auto end = ids.begin() + std::min(std::ssize(ids), mostAtOnce);
  std::vector<int> taken(ids.begin(), end);
  ids.erase(ids.begin(), end);
  return taken;
}

}  // namespace

RangeController::RangeController(ClientSession& session) : session_(session) {
  session.on<RangeReplyServerPacket>(
      [&session](const auto& reply) { session.state().entities.addNearby(reply.nearby); });
  session.on<RefreshReplyServerPacket>([&session](const auto& reply) {
    session.state().actionTimers.viewGate = {};
    session.state().entities.setNearby(reply.nearby);
  });
  session.everyFrame([this] { askForUnknown(); });
}

void RangeController::askForUnknown() {
  SessionState& state = session_.state();
  if (state.clientState != ClientState::IN_GAME) return;
  const std::vector<int> players = takeSome(state.entities.unknownPlayerIds);
  const std::vector<int> npcs = takeSome(state.entities.unknownNpcIndexes);
  if (!players.empty()) session_.send(PlayerRangeRequestClientPacket{.playerIds = players});
  if (!npcs.empty()) {
    session_.send(NpcRangeRequestClientPacket{.npcCount = static_cast<int>(npcs.size()), .npcIndexes = npcs});
  }
}

void RangeController::refresh() {
  SessionState& state = session_.state();
  const bool isDead = !state.entities.getOwnCharacter();  // the server would show the player standing
  if (isDead || !state.actionTimers.refreshGate.tryStart(refreshTime)) return;
  state.actionTimers.viewGate.setFor(longestWait);  // a step now would be taken back by the answer
  session_.send(RefreshRequestClientPacket{});
}

}  // namespace pavrek
