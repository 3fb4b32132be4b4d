// What windows and widgets need from their surroundings. Their screen owns it and outlives them.
#pragma once
#include "client/core/sound_effects.h"
#include "client/core/text_data.h"
#include "framework/skin.h"

namespace pavrek {

class AssetService;
class PubDataRepository;

struct UiContext {
  const Skin& skin;
  const TextData& texts;
  Callback<void(SoundEffect)> playSound;
  AssetService& assets;
  const PubDataRepository& tables;
};

}  // namespace pavrek
