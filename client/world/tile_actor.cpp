#include "client/world/tile_actor.h"

namespace pavrek {

TilePoint tileAt(Vec2 pixel) {
  const float sum = (tileHeight / 2 - pixel.y) / (tileHeight / 2);
  const float difference = (pixel.x - tileWidth / 2) / (tileWidth / 2);
  return {toInt(roundHalfUp((sum + difference) / 2)), toInt(roundHalfUp((sum - difference) / 2))};
}

void TileActor::setTile(TilePoint tile) {
  if (tile == tile_) return;
  tile_ = tile;
  if (parent()) parent()->invalidate();
}

void TileLayer::layout() {
  sortChildren([](const Actor& a, const Actor& b) {
    return static_cast<const TileActor&>(a).tile() < static_cast<const TileActor&>(b).tile();
  });
}

}  // namespace pavrek
