// What the player clicked on the map. onEvent<...>() hears it at the WorldView and at whatever that lies in.
#pragma once
#include <string>

#include "protocol/files/loaded_map.h"

namespace pavrek {

struct NpcClickEvent {
  int index;
};
struct DoorClickEvent {
  TilePoint tile;
};
struct GroundItemClickEvent {
  int uid;
};
struct TileObjectClickEvent {  // a jukebox or a board
  TileSpec spec;
  TilePoint tile;
};
struct SignClickEvent {
  std::string title, message;
};

// What the player wants with a character: INTERACT is a click on it, MENU_OPEN and the own PAPER_DOLL come
// from a click with the right button, and the others from the menu that it opens.
// clang-format off
enum class CharacterMenuAction {
  INTERACT, MENU_OPEN, PAPER_DOLL, BOOK, JOIN, INVITE, TRADE, WHISPER, FRIEND, IGNORE
};
// clang-format on
struct CharacterMenuEvent {
  CharacterMenuAction action;
  int playerId;
};

}  // namespace pavrek
