#include "protocol/files/loaded_map.h"

#include <algorithm>

namespace pavrek::protocol {

bool isObject(TileSpec spec) {
  const auto isBetween = [spec](TileSpec first, TileSpec last) { return first <= spec && spec <= last; };
  return isBetween(TileSpec::CHAIR_DOWN, TileSpec::BANK_VAULT) ||
         isBetween(TileSpec::BOARD1, TileSpec::JUKEBOX);
}

LoadedMap::LoadedMap(const MapFile& file)
    : rid(file.rid),
      name(file.name),
      type(file.type),
      musicControl(file.musicControl),
      music(file.musicId),
      ambientSound(file.ambientSoundId),
      width(file.width + 1),
      height(file.height + 1),
      mapAvailable(file.minimapEnabled),
      teleportAllowed(file.teleportAllowed) {
  const auto put = [this](auto& index, TilePoint tile, const auto& value) {
    if (contains(tile)) index.insert_or_assign(tile, value);
  };
  for (const auto& row : *file.tileSpecRows) {
    for (const auto& tile : *row.tiles) put(tileSpecs, {tile.x, row.y}, tile.tileSpec);
  }
  for (const auto& row : *file.warpRows) {
    for (const auto& tile : *row.tiles) put(warps, {tile.x, row.y}, tile.warp);
  }
  for (const auto& sign : *file.signs) put(signs, sign.coords, sign);
  for (const auto& spawn : *file.itemSpawns) put(itemSpawns, spawn.coords, spawn);

  for (size_t layer = 0; layer < std::min(graphics_.size(), file.graphicLayers->size()); ++layer) {
    auto& cells = graphics_[layer];
    cells.resize(static_cast<size_t>(width) * height, layer == 0 ? *file.fillTile : 0);
    for (const auto& row : *(*file.graphicLayers)[layer].graphicRows) {
      for (const auto& tile : *row.tiles) {
        if (contains({tile.x, row.y})) cells[row.y * width + tile.x] = tile.graphic;
      }
    }
  }
}

bool LoadedMap::contains(TilePoint tile) const {
  return tile.x >= 0 && tile.y >= 0 && tile.x < width && tile.y < height;
}

int LoadedMap::graphicAt(TilePoint tile, int layer) const {
  return contains(tile) ? graphics_[layer][tile.y * width + tile.x] : 0;
}

std::optional<TileSpec> LoadedMap::tileSpecAt(TilePoint tile) const {
  const TileSpec* spec = valueAt(tileSpecs, tile);
  return spec ? std::optional(*spec) : std::nullopt;
}

bool LoadedMap::hasDoorAt(TilePoint tile) const {
  const MapWarp* warp = warpAt(tile);
  return warp && warp->door > 0;
}

}  // namespace pavrek::protocol
