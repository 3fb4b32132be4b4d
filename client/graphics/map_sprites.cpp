#include "client/graphics/map_sprites.h"

#include <algorithm>
#include <iterator>
#include <map>
#include <utility>

#include "client/graphics/graphics_atlas.h"
#include "framework/packer.h"

namespace pavrek {
namespace {

struct MapLayer {
  GraphicsFile file;
  DrawLayer drawLayer;
};
constexpr MapLayer mapLayers[] = {  // in the order of the map file
    {GraphicsFile::TILES, DrawLayer::GROUND},       {GraphicsFile::OBJECTS, DrawLayer::OBJECT},
    {GraphicsFile::OVERLAYS, DrawLayer::OVERLAY_1}, {GraphicsFile::WALLS, DrawLayer::DOWN_WALL},
    {GraphicsFile::WALLS, DrawLayer::RIGHT_WALL},   {GraphicsFile::ROOFS, DrawLayer::ROOF},
    {GraphicsFile::TILES, DrawLayer::TOP},          {GraphicsFile::SHADOWS, DrawLayer::SHADOW},
    {GraphicsFile::OVERLAYS, DrawLayer::OVERLAY_2}};

template <class F> void forEachGraphic(const LoadedMap& map, TilePoint first, TilePoint end, const F& use) {
  for (int layer = 0; layer < std::ssize(mapLayers); layer++) {
    for (int y = first.y; y < end.y; y++) {
      for (int x = first.x; x < end.x; x++) {
        if (const int graphic = map.graphicAt({x, y}, layer); graphic > 0)
          use(mapLayers[layer], TilePoint(x, y), graphic);
      }
    }
  }
}

bool isDoor(const LoadedMap& map, const MapLayer& layer, TilePoint tile) {
  return layer.file == GraphicsFile::WALLS && map.hasDoorAt(tile);
}

int frameCount(GraphicsFile file, int width) {  // a bitmap too wide for one picture holds four
  const bool isAnimated =
      (file == GraphicsFile::TILES && width > 250) || (file == GraphicsFile::WALLS && width > 120);
  return isAnimated ? 4 : 1;
}

WorldRect boundsOf(std::span<const WorldSprite> sprites) {
  WorldRect all{sprites[0].x, sprites[0].y, 0, 0};
  float right = all.x, top = all.y;
  for (const WorldSprite& sprite : sprites) {
    all.x = std::min(all.x, sprite.x);
    all.y = std::min(all.y, sprite.y);
    right = std::max(right, sprite.x + sprite.width);
    top = std::max(top, sprite.y + sprite.height);
  }
  return {all.x, all.y, right - all.x, top - all.y};
}

uint32_t bitmapOf(GraphicsFile file, int graphic) { return withoutBlack(bitmapId(file, graphic)); }
constexpr uint32_t cursorBitmap = withoutBlack(124);
constexpr Colour invisible{0, 0, 0, 0};

}  // namespace

class MapSpritesBuilder {
public:
  MapSpritesBuilder(GraphicsFileSet& files, const LoadedMap& map) {  // worker's thread
    GraphicsAtlasParameters bitmaps;
    bitmaps.add(GraphicsFile::GAME_UI, cursorBitmap);
    size_t count = 0;
    forEachGraphic(map, {0, 0}, {map.width, map.height},
                   [&](const MapLayer& layer, TilePoint tile, int graphic) {
                     const int pictures = isDoor(map, layer, tile) ? 2 : 1;  // closed and open
                     for (int i = 0; i < pictures; i++)
                       bitmaps.add(layer.file, bitmapOf(layer.file, graphic + i));
                     count += pictures;
                   });
    packer_ = Packer(readBitmaps(files, bitmaps));

    result_->sprites_.reserve(count);
    pageOfSprite_.reserve(count);
    constexpr int blockSize = 8;
    for (int y = 0; y < map.height; y += blockSize) {
      for (int x = 0; x < map.width; x += blockSize)
        addBlock(map, {x, y}, {std::min(x + blockSize, map.width), std::min(y + blockSize, map.height)});
    }
    result_->setTimedSpikesVisible(false);
  }

  std::shared_ptr<MapSprites> finish() const {  // render thread
    std::vector<TexturePtr> textures;
    for (const Pixmap& page : packer_.pages()) textures.push_back(std::make_shared<Texture>(page));
    auto page = pageOfSprite_.begin();
    for (WorldSprite& sprite : result_->sprites_) sprite.region.texture = textures[*page++];

    const auto& strip = packer_.places().at(bitmapKey(GraphicsFile::GAME_UI, cursorBitmap));
    result_->cursor_ = TextureRegion{textures[strip.page], strip.area}.splitHorizontally(5);
    result_->cursor_.resize(5);  // the picture may be missing
    return result_;
  }

private:
  struct Picture {
    Rect area;  // of the first frame
    int frames;
    size_t page;
  };

  void addBlock(const LoadedMap& map, TilePoint first, TilePoint end) {
    const size_t start = result_->sprites_.size();
    forEachGraphic(map, first, end, [&](const MapLayer& layer, TilePoint tile, int graphic) {
      WorldSprite* sprite = add(layer, tile, graphic);
      if (isDoor(map, layer, tile)) {
        WorldSprite* open = add(layer, tile, graphic + 1);
        open->colour = invisible;
        result_->doors_[tile] = {sprite, open};
      }
      if (layer.drawLayer != DrawLayer::OBJECT) return;
      const auto spec = map.tileSpecAt(tile);
      if (spec == TileSpec::TIMED_SPIKES) result_->timedSpikes_.push_back(sprite);
      if (spec == TileSpec::HIDDEN_SPIKES) {
        sprite->colour = invisible;
        result_->hiddenSpikes_[tile] = sprite;
      }
    });
    const auto block = std::span(result_->sprites_).subspan(start);
    if (!block.empty()) result_->blocks_.push_back({block, boundsOf(block)});
  }

  WorldSprite* add(const MapLayer& layer, TilePoint tile, int graphic) {
    const Picture& picture = pictureOf(layer.file, graphic);
    WorldSprite& sprite =
        result_->sprites_.emplace_back(layer.drawLayer, TextureRegion{.area = picture.area});
    sprite.frames = picture.frames;
    sprite.place(layer.drawLayer, asVec2(tile));
    pageOfSprite_.push_back(picture.page);
    return &sprite;
  }
  const Picture& pictureOf(GraphicsFile file, int graphic) {
    const auto [found, isNew] = pictures_.try_emplace({file, graphic});
    if (isNew) {
      const Packer::Place& place = packer_.places().at(bitmapKey(file, bitmapOf(file, graphic)));
      found->second = {place.area, frameCount(file, place.area.w), place.page};
      found->second.area.w /= found->second.frames;
    }
    return found->second;
  }

  Packer packer_{1, 1};
  std::map<std::pair<GraphicsFile, int>, Picture> pictures_;
  std::vector<size_t> pageOfSprite_;
  const std::shared_ptr<MapSprites> result_ = std::make_shared<MapSprites>();
};

void MapSprites::setDoorOpen(TilePoint tile, bool open) {
  const Door* door = valueAt(doors_, tile);
  if (!door) return;
  door->closed->colour = open ? invisible : Colour{};
  door->open->colour = open ? Colour{} : invisible;
}

void MapSprites::setTimedSpikesVisible(bool visible) {
  for (WorldSprite* spikes : timedSpikes_) spikes->colour = visible ? Colour{} : invisible;
}

void MapSprites::setHiddenSpikeVisible(TilePoint tile, bool visible) {
  if (WorldSprite* const* spike = valueAt(hiddenSpikes_, tile))
    (*spike)->colour = visible ? Colour{} : invisible;
}

MapSpritesRequest::MapSpritesRequest(const LoadedMap& map) : map(std::make_shared<LoadedMap>(map)) {
  static int last = 0;
  number = ++last;
}

Composed<MapSprites> loadMapSprites(GraphicsFileSet& files, const MapSpritesRequest& request) {
  const auto builder = std::make_shared<MapSpritesBuilder>(files, *request.map);
  return [builder] { return builder->finish(); };
}

}  // namespace pavrek
