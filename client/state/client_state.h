// How far the road from the first connection to the map has been walked.
#pragma once

namespace pavrek {

enum class ClientState { UNINITIALIZED, INITIALIZED, LOGGED_IN, ENTERING_GAME, IN_GAME };

// What the player waits for on the last stretch.
enum class LoadingState {
  LOADING,
  UPDATE_MAP,
  UPDATE_ITEMS,
  UPDATE_NPCS,
  UPDATE_SKILLS,
  UPDATE_CLASSES,
  LOADING_GAME
};

}  // namespace pavrek
