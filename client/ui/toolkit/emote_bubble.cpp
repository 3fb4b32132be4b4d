#include "client/ui/toolkit/emote_bubble.h"

#include <algorithm>

namespace pavrek {

EmoteIcon forEmote(Emote emote) {
  using enum EmoteIcon;
  // In the order of Emote
  constexpr EmoteIcon icons[] = {HAPPY, DEPRESSED, SAD,         ANGRY, CONFUSED, SURPRISED, HEARTS,
                                 MOON,  SUICIDAL,  EMBARRASSED, DRUNK, TRADE,    LEVEL_UP,  PLAYFUL};
  const int number = static_cast<int>(emote) - static_cast<int>(Emote::HAPPY);
  return number >= 0 && number < std::ssize(icons) ? icons[number] : HAPPY;
}

EmoteBubble::EmoteBubble(const Skin& skin) : skin_(skin) {
  name = "EmoteBubble";
  visible = false;
  colour.a = 168.f / 255;
}

void EmoteBubble::show(EmoteIcon icon) {
  const auto showFrame = [this, icon](int frame) {
    setDrawable(skin_.drawable("EmoteFrame" + std::to_string(4 * static_cast<int>(icon) + frame)));
  };
  showFrame(0);
  pack();
  visible = true;
  clearTimers();
  tween(0.48f, [this, showFrame](float part) {
    showFrame(std::min(toInt(part * 4), 3));
    visible = part < 1;
  });
}

}  // namespace pavrek
