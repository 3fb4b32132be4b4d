// How far the player has got between connecting and playing.
#pragma once

namespace pavrek {

enum class ClientState { UNINITIALIZED, INITIALIZED, LOGGED_IN, ENTERING_GAME, IN_GAME };

// The stages of entering the game that the player is shown.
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
