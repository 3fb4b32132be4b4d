// Finds out what the map's view draws.
#pragma once
#include <algorithm>
#include <vector>

#include "client/world/world_view.h"

namespace pavrek {

inline std::vector<const WorldSprite*> allSprites(const WorldView& world) {
  auto sprites = world.sprites.visible({-10000, -10000, 20000, 20000});
  std::erase_if(sprites, [](const WorldSprite* sprite) { return !sprite->region.texture; });
  return sprites;
}

// The first one that this layer has on the tile; of a door's two, that is the closed one. Null: none.
inline const WorldSprite* spriteAt(const WorldView& world, DrawLayer layer, TilePoint tile) {
  const auto all = allSprites(world);
  const auto found = std::ranges::find(all, depthOf(layer, asVec2(tile)), &WorldSprite::depth);
  return found == all.end() ? nullptr : *found;
}

}  // namespace pavrek
