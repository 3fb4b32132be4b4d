// Pictures of the spell effects: strips of equal frames.
#pragma once
#include <vector>

#include "sandbox/data/art/shapes.h"

namespace pavrek::sandbox {

enum class EffectLayer { Behind, Over, Front };  // of the person it plays on; the second is half transparent

struct EffectFrame {
  Picture& t;
  EffectLayer layer;
  int frame, frames;
  Point ground;  // the centre of the tile

  double progress() const { return double(frame) / frames; }
  bool behind() const { return layer == EffectLayer::Behind; }
  bool over() const { return layer == EffectLayer::Over; }
  bool front() const { return layer == EffectLayer::Front; }
};

struct Effect {
  int number;
  std::vector<EffectLayer> layers;
  int frames;
  void (*paint)(const EffectFrame&);
  int width = 64, height = 100;
};
const std::vector<Effect>& effects();

Picture effectStrip(const Effect&, EffectLayer);

}  // namespace pavrek::sandbox
