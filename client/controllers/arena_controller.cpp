#include "client/controllers/arena_controller.h"

#include "client/net/client_session.h"
#include "client/state/notice.h"
#include "client/state/session_state.h"
#include "protocol/packets/server/fight.h"

namespace pavrek {

ArenaController::ArenaController(ClientSession& session) : session_(session) {
  session.on<ArenaDropServerPacket>([this](const auto&) { session_.tell(Notice::ARENA_DELAYED); });
  session.on<ArenaUseServerPacket>([this](const auto& packet) {
    listeners.notifyListeners(&ArenaView::arenaLaunched, packet.playersCount);
    clearEntrance();
  });
  session.on<ArenaSpecServerPacket>([this, &session](const auto& packet) {
    session.state().entities.otherAttacks(packet.playerId, packet.direction);
    listeners.notifyListeners(&ArenaView::showElimination, packet.killerName, packet.victimName,
                              static_cast<int>(packet.killsCount));
  });
  session.on<ArenaAcceptServerPacket>([this](const auto& packet) {
    listeners.notifyListeners(&ArenaView::showElimination, packet.killerName, packet.victimName,
                              static_cast<int>(packet.killsCount));
    listeners.notifyListeners(&ArenaView::arenaWon, packet.winnerName);
  });
}

bool ArenaController::isOwnOn(TilePoint tile) const {
  const MapEntities& entities = session_.state().entities;
  const MapCharacter* own = entities.getOwnCharacter();
  return own && tile == own->coords && entities.map().tileSpecAt(tile) == TileSpec::ARENA;
}

void ArenaController::clearEntrance() {
  constexpr int patience = 6000, warnings = 5, warningEvery = 1200;  // milliseconds, but for the number
  const MapCharacter* own = session_.state().entities.getOwnCharacter();
  if (!own || !isOwnOn(own->coords)) return;
  const auto later = [this, tile = TilePoint(own->coords)](int delay, int count, std::function<void()> act) {
    const auto actIfStillThere = [=, this] {
      if (isOwnOn(tile)) act();
    };
    return std::make_shared<TimerTask>(actIfStillThere, delay, delay, count);
  };
  session_.tasks.add(std::make_shared<TaskGroup>(std::vector<TaskPtr>{
      later(patience, 1,
            [this] {
              const int own = session_.state().entities.ownPlayerId;
              listeners.notifyListeners(&ArenaView::pleaseMoveNow, own);
            }),
      later(warningEvery, warnings, [this] { session_.tell(Notice::ARENA_DO_NOT_BLOCK); }),
      later(0, 1, [this] { session_.disconnect(true); })}));
}

}  // namespace pavrek
