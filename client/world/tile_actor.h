// How the map's tiles lie on the screen, and actors that stand on them.
//
// A tile is a diamond in a box of 64 x 32 pixels. The pixels of the world begin at the lower left corner of
// the box of tile (0, 0), x to the right and y upwards, so that most of the map has a negative y.
#pragma once
#include <map>
#include <memory>

#include "framework/actor.h"
#include "protocol/files/tile_point.h"

namespace pavrek {

constexpr float tileWidth = 64, tileHeight = 32;
Vec2 boxOfTile(Vec2 tile);     // its lower left corner; between the tiles too
TilePoint tileAt(Vec2 pixel);  // of the world
Vec2 exactly(TilePoint);       // the same tile, for what can also be between two

class TileActor : public Actor {
public:
  TilePoint tile() const { return tile_; }
  virtual void setTile(TilePoint);

private:
  TilePoint tile_;
};

struct TileLayer : Actor {  // draws its TileActors row by row, and each row from the left
  void layout() override;
};

template <class T> class NumberedLayer : public TileLayer {  // the actors of one kind
public:
  T* get(int number) const {
    const auto found = actors.find(number);
    return found == actors.end() ? nullptr : found->second.get();
  }
  T& put(int number, const std::shared_ptr<T>& actor) {  // instead of the one with that number
    if (const auto former = release(number)) former->remove();
    actors[number] = actor;
    addActor(actor);
    return *actor;
  }
  std::shared_ptr<T> release(int number) {  // it stays where it is, but is no longer known; none: never was
    const auto entry = actors.extract(number);
    return entry ? entry.mapped() : nullptr;
  }
  void clear() {
    actors.clear();
    clearChildren();
  }
  const std::map<int, std::shared_ptr<T>>& all() const { return actors; }

private:
  std::map<int, std::shared_ptr<T>> actors;
};

}  // namespace pavrek
