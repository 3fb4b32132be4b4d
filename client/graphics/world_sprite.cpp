#include "client/graphics/world_sprite.h"

#include <algorithm>
#include <cmath>

#include "framework/clock.h"
#include "protocol/data/enum_table.h"

namespace pavrek {
namespace {

struct LayerRule {
  float depth, alpha;
  int align;  // in the box of the tile
  float offsetX, offsetY;
};
constexpr int ground = Align::BOTTOM | Align::LEFT, hanging = Align::TOP | Align::LEFT;
constexpr int standing = Align::BOTTOM, lying = Align::CENTRE;
using enum DrawLayer;
constexpr EnumTable<DrawLayer, LayerRule> layers{{
    {GROUND, {-3, 1, ground, 0, 0}},
    {SHADOW, {-2, 0.2f, hanging, -24, 12}},
    {EFFECT_BACKGROUND, {-1, 1, standing, 0, -4}},
    {ITEM, {1e-8f, 1, lying, 0, 0}},
    {TOP, {2e-8f, 1, hanging, 0, 32}},
    {CURSOR, {3e-8f, 1, ground, 0, 0}},
    {OBJECT, {4e-8f, 1, standing, -2, 2}},
    {CHARACTER, {5e-8f, 1, standing, 0, 0}},
    {CHARACTER_FACE, {6e-8f, 1, standing, 0, 0}},
    {NPC, {7e-8f, 1, standing, 0, -8}},
    {EFFECT_FOREGROUND, {8e-8f, 1, standing, 0, -4}},
    {EFFECT_OVERLAY, {9e-8f, 0.5f, standing, 0, -4}},
    {DOWN_WALL, {1e-7f, 1, ground, 0, 0}},
    {RIGHT_WALL, {-0.00099989f, 1, ground, 32, 0}},  // just above the down walls of the row behind
    {OVERLAY_1, {1.2e-7f, 1, standing, -2, 2}},
    {ROOF, {1.3e-7f, 1, ground, 0, 64}},
    {OVERLAY_2, {1, 1, standing, -2, 2}},
}};

constexpr int64_t frameNanos = 480'000'000;

}  // namespace

Vec2 asVec2(protocol::TilePoint tile) { return {static_cast<float>(tile.x), static_cast<float>(tile.y)}; }

Vec2 boxOfTile(Vec2 tile) {
  return {(tile.x - tile.y) * (tileWidth / 2), -(tile.x + tile.y) * (tileHeight / 2)};
}

// Each row of tiles adds 0.001, each column as much as all layers of a tile together. The sum must
// stay a float: its rounding decides which sprites are equally deep.
float depthOf(DrawLayer layer, Vec2 tile) {
  const float row = roundHalfUp(tile.y) * 0.001f + layers[layer].depth;
  const float column = roundHalfUp(tile.x) * 0.00000001f * static_cast<float>(enumeratorCount<DrawLayer>());
  return row + column;
}

WorldSprite::WorldSprite(DrawLayer layer, TextureRegion region) : Sprite(std::move(region)) {
  colour.a = layers[layer].alpha;
}

void WorldSprite::place(DrawLayer layer, Vec2 tile) {
  const LayerRule& rule = layers[layer];
  const Vec2 box = boxOfTile(tile);
  depth = depthOf(layer, tile);
  width = static_cast<float>(region.width());
  height = static_cast<float>(region.height());
  x = box.x + rule.offsetX;
  y = box.y + rule.offsetY;
  if (!(rule.align & Align::LEFT)) x += std::trunc((tileWidth - width) / 2);
  if (rule.align & Align::TOP) {
    y -= height - tileHeight;
  } else if (!(rule.align & Align::BOTTOM)) {
    y -= std::trunc((height - tileHeight) / 2);
  }
}

void WorldSprite::draw(Batch& batch, float originX, float originY, float alpha) const {
  if (frames == 1) return Sprite::draw(batch, originX, originY, alpha);
  Sprite shown = *this;
  shown.region.area.x += static_cast<int>(FrameClock::get().nanos / frameNanos % frames) * region.width();
  shown.draw(batch, originX, originY, alpha);
}

bool WorldRect::overlaps(const WorldRect& other) const {
  return x < other.x + other.width && other.x < x + width && y < other.y + other.height &&
         other.y < y + height;
}

Subscription WorldSpriteList::add(const WorldSprite& sprite) {
  moving_->push_back(&sprite);
  return Subscription([list = std::weak_ptr(moving_), &sprite] {
    if (const auto sprites = list.lock()) std::erase(*sprites, &sprite);
  });
}

std::vector<const WorldSprite*> WorldSpriteList::visible(const WorldRect& view) const {
  Sprites shown;
  const auto addIfSeen = [&](const WorldSprite& sprite) {
    if (view.overlaps({sprite.x, sprite.y, sprite.width, sprite.height})) shown.push_back(&sprite);
  };
  if (map_) {
    for (const SpriteBlock& block : *map_) {
      if (view.overlaps(block.bounds)) std::ranges::for_each(block.sprites, addIfSeen);
    }
  }
  for (const WorldSprite* sprite : *moving_) addIfSeen(*sprite);
  std::ranges::stable_sort(shown, {}, [](const WorldSprite* sprite) { return sprite->depth; });
  return shown;
}

}  // namespace pavrek
