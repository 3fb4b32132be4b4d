// The pictures of spells and other effects, and how they are played.
#pragma once
#include <array>
#include <functional>
#include <memory>
#include <vector>

#include "client/core/sound_effects.h"
#include "client/graphics/bitmap_library.h"
#include "client/graphics/world_sprite.h"

namespace pavrek {

enum class EffectLayer { BACKGROUND, OVERLAY, FOREGROUND };
DrawLayer drawLayerOf(EffectLayer);

enum class EffectMotion { STATIC, FALL, RISE, SPIN, FLICKER };

struct EffectMetadata {
  EffectMotion motion = EffectMotion::STATIC;
  std::vector<EffectLayer> layers;
  SoundEffect sound = SoundEffect::NONE;
  int frameCount = 1, playCount = 1;
  int verticalOffset = 0;  // pixels downwards, where the motion begins
};
const EffectMetadata& effectMetadata(int effect);  // others: that of effect 1

// A row for each layer that the effect has.
Pixmap composeEffectSheet(GraphicsFileSet&, int effect);

class EffectSpriteSet {
public:
  EffectSpriteSet(const Pixmap& sheet, const EffectMetadata&);
  const std::vector<TextureRegion>& getFrames(EffectLayer) const;  // none for a layer that it does not have
  const EffectMetadata& metadata;

private:
  std::array<std::vector<TextureRegion>, 3> frames;
};
std::function<std::shared_ptr<EffectSpriteSet>()> loadEffectSprites(GraphicsFileSet&, const int& effect);

}  // namespace pavrek
