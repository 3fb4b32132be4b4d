// Icons of 13 x 13 pixels, for chat lines, lists and small buttons.
#pragma once
#include "sandbox/data/art/picture.h"

namespace pavrek::sandbox {

enum class SmallIcon {  // the first 24 in the order of the chat's sheet
  CHAT_BUBBLE,
  NOTE,
  NOTE_DISCARD,
  NOTE_SEND,
  MEGAPHONE,
  STAR,
  WARNING,
  SYSTEM,
  HEART,
  PLAYER,
  PLAYER_PARTY,
  PLAYER_GUILD,
  GAME_MASTER,
  GAME_MASTER_PARTY,
  HIGH_GAME_MASTER,
  HIGH_GAME_MASTER_PARTY,
  DROP,
  PICK_UP,
  ELLIPSIS,
  GUILD,
  SKULL,
  TROPHY,
  CHAT_BUBBLE_INFO,
  HINT,
  BAG,
  MAP,
  BOOK,
  BARS,
  KEY,
  WHEEL,
  QUESTION,
  CROSS,
  TICK,
  SWORD,
  SHIELD,
  FOOT,
  SCROLL,
  LOCK_OPEN,
  LOCK_CLOSED,
  EYE,
  ARROW_RIGHT,
  DOT
};

Picture smallIcon(SmallIcon);

}  // namespace pavrek::sandbox
