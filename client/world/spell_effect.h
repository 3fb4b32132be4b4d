// The pictures of a spell or another effect, on a tile or around a character.
#pragma once
#include <memory>
#include <vector>

#include "client/graphics/asset_service.h"
#include "client/world/animation.h"
#include "client/world/character_actor.h"

namespace pavrek {

class SpellEffect {
public:
  SpellEffect(WorldView&, int effect, Vec2 tile, std::weak_ptr<const CharacterActor> followed = {});

  bool step(float seconds);  // false: it is over

private:
  struct Layer {
    const EffectSpriteSet::Layer& pictures;
    std::unique_ptr<WorldSprite> sprite;
    Subscription shown;
  };
  void begin();
  void place();
  Vec2 offset() const;
  bool flickersNow() const;

  WorldView& world_;
  const EffectMetadata& metadata_;
  const AssetRef<EffectSpriteSet> pictures_;
  const std::weak_ptr<const CharacterActor> followed_;
  Vec2 tile_;
  Animation animation_;
  std::vector<Layer> layers_;  // empty until the pictures have arrived
};

}  // namespace pavrek
