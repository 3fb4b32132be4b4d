// Icons of 13 x 13 pixels, for chat lines, lists and small buttons.
#pragma once
#include "sandbox/data/art/picture.h"

namespace pavrek::sandbox {

enum class SmallIcon {  // the first 24 in the order of the chat's sheet
  ChatBubble,
  Note,
  NoteDiscard,
  NoteSend,
  Megaphone,
  Star,
  Warning,
  System,
  Heart,
  Player,
  PlayerParty,
  PlayerGuild,
  GameMaster,
  GameMasterParty,
  HighGameMaster,
  HighGameMasterParty,
  Drop,
  PickUp,
  Ellipsis,
  Guild,
  Skull,
  Trophy,
  ChatBubbleInfo,
  Hint,
  Bag,
  Map,
  Book,
  Bars,
  Key,
  Wheel,
  Question,
  Cross,
  Tick,
  Sword,
  Shield,
  Foot,
  Scroll,
  LockOpen,
  LockClosed,
  Eye,
  ArrowRight,
  Dot
};

Picture smallIcon(SmallIcon);

}  // namespace pavrek::sandbox
