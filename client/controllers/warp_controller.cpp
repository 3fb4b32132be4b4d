#include "client/controllers/warp_controller.h"

#include "client/net/client_session.h"
#include "client/state/notice.h"
#include "protocol/files/data_file.h"
#include "protocol/files/map_file.h"
#include "protocol/packets/client/movement.h"

namespace pavrek {

namespace {

std::vector<int> ridOf(const MapFileContent& file) {  // empty: it is no map
  try {
    return readFile<MapFile>(*file.content).rid;
  } catch (const SerializationError&) { return {}; }
}

}  // namespace

WarpController::WarpController(ClientSession& session) : session_(session) {
  session.on<WarpRequestServerPacket>([this](const auto& packet) { request(packet); });
  session.on<WarpAgreeServerPacket>([this](const auto& packet) { arrive(packet); });
}

void WarpController::request(const WarpRequestServerPacket& packet) {
  SessionState& state = session_.state();
  const int mapId = packet.mapId, sessionId = packet.sessionId;
  state.sessionId = sessionId;
  state.storage.coords.reset();
  state.actionTimers.cancelCast();  // its target may be somebody else there
  listeners.notifyListeners(&WarpView::onWarpBegun);
  if (state.warp && !state.warp->awaitedMap.empty()) state.unwantedMaps.push_back(state.warp->awaitedMap);
  state.warp = PendingWarp{mapId, sessionId};
  if (const auto* other = as<WarpRequestServerPacket::WarpTypeDataMapSwitch>(packet.warpTypeData)) {
    session_.maps.discardIfOutdated(mapId, other->mapFileSize, other->mapRid);
    if (session_.maps.isMapFileMissing(mapId)) {
      state.warp->awaitedMap = other->mapRid;
      session_.send(WarpTakeClientPacket{.mapId = mapId, .sessionId = sessionId});
      session_.await<WarpAgreeServerPacket>();
      return listeners.notifyListeners(&WarpView::showMapDownload, other->mapFileSize);
    }
  }
  accept(*state.warp);
}

void WarpController::acceptWarp(const MapFileContent& file) {
  SessionState& state = session_.state();
  if (!state.warp || state.warp->awaitedMap.empty()) return;
  std::vector<int>& awaited = state.warp->awaitedMap;
  if (const auto rid = ridOf(file); rid != awaited && std::erase(state.unwantedMaps, rid)) return;
  awaited.clear();
  store(*state.warp, file);
}

void WarpController::changeMap(const MapFileContent& file) {
  session_.tell(Notice::MAP_CHANGED);
  SessionState& state = session_.state();
  const PendingWarp here{state.player.mapId, state.sessionId};
  if (!state.warp) state.warp = here;
  store(here, file);
}

void WarpController::store(const PendingWarp& warp, const MapFileContent& file) {
  if (!session_.maps.saveMapFile(warp.mapId, *file.content)) return session_.disconnect(true);
  accept(warp);
}

void WarpController::accept(const PendingWarp& warp) {
  session_.send(WarpAcceptClientPacket{.mapId = warp.mapId, .sessionId = warp.sessionId});
  session_.await<WarpAgreeServerPacket>();
}

void WarpController::arrive(const WarpAgreeServerPacket& packet) {
  SessionState& state = session_.state();
  state.warp.reset();
  // What was asked for at the old place gets no answer any more.
  state.actionTimers.sitGate = {};
  state.visits.clear();
  state.refreshedAt.clear();
  WarpEffect effect = WarpEffect::NONE;
  bool isSameMap = true;
  if (const auto* other = as<WarpAgreeServerPacket::WarpTypeDataMapSwitch>(packet.warpTypeData)) {
    const auto map = session_.maps.getMap(other->mapId);
    if (!map) return session_.disconnect(true);
    state.player.mapId = other->mapId;
    effect = other->warpEffect;
    isSameMap = *map == state.entities.map();
    if (!isSameMap) state.entities.setMap(map);
  }
  state.entities.setNearby(packet.nearby);
  state.entities.characterWarps(state.entities.ownPlayerId, effect);
  if (isSameMap) listeners.notifyListeners(&WarpView::onWarpArrived);
}

}  // namespace pavrek
