// Pops up over a character for a moment to show how it feels.
#pragma once

#include "client/ui/toolkit/ui_context.h"
#include "framework/image.h"
#include "protocol/packets/records.h"

namespace pavrek {

// clang-format off
enum class EmoteIcon {
  HAPPY, SAD, SURPRISED, CONFUSED, MOON, ANGRY, HEARTS, DEPRESSED, EMBARRASSED, SUICIDAL, DRUNK, TRADE, LEVEL_UP,
  PLAYFUL, NOTES
};
// clang-format on
EmoteIcon forEmote(Emote);

class EmoteBubble : public Image {
public:
  explicit EmoteBubble(const Skin&);
  void show(EmoteIcon);

private:
  const Skin& skin_;
};

}  // namespace pavrek
