#include "sandbox/data/art/effects.h"

#include <cmath>

#include "sandbox/data/art/effect_painters.h"
#include "sandbox/data/art/noise.h"

namespace pavrek::sandbox {

void glow(Picture& t, double cx, double cy, double rx, double ry, const Ramp& ramp, double rim, double middle,
          std::uint32_t seed, double rough) {
  for (int y = static_cast<int>(cy - ry * (1 + rough)); y <= cy + ry * (1 + rough); y++)
    for (int x = static_cast<int>(cx - rx * (1 + rough)); x <= cx + rx * (1 + rough); x++) {
      const double bump = rough * 2 * (noise(x / 2, y / 2, seed) - .5);
      const double d = std::hypot((x + .5 - cx) / rx, (y + .5 - cy) / ry) + bump;
      if (d <= 1) t.set(x, y, shade(ramp, rim + (middle - rim) * (1 - std::max(d, 0.))));
    }
}

void flame(Picture& t, Point foot, double width, double height, std::uint32_t seed, const Ramp& ramp) {
  for (int z = 0; z < height; z++) {
    const double up = z / height, half = width * (up < .3 ? .7 + up : 1.3 * (1 - up) + .1) * .5;
    const double cx = foot.x + std::sin(z * .35 + seed * 1.7) * up * width * .35;
    for (int x = static_cast<int>(std::floor(cx - half)); x <= cx + half; x++) {
      const double d = std::fabs(x + .5 - cx) / std::max(half, .6);
      if (d <= 1) t.set(x, static_cast<int>(foot.y) - z, shade(ramp, 6.6 - 3.4 * d - 2.6 * up));
    }
  }
}

void star(Picture& t, Point p, double size, const Ramp& ramp) {
  for (int k = 0; k <= size; k++)
    for (const auto& [dx, dy] : {std::pair{k, 0}, {-k, 0}, {0, k}, {0, -k}})
      t.set(static_cast<int>(p.x) + dx, static_cast<int>(p.y) + dy, shade(ramp, 6.5 - 3. * k / (size + 1)));
  if (size < 3) return;
  for (const auto& [dx, dy] : {std::pair{1, 1}, {-1, 1}, {1, -1}, {-1, -1}})
    t.set(static_cast<int>(p.x) + dx, static_cast<int>(p.y) + dy, shade(ramp, 3.6));
}

void halfRing(const EffectFrame& e, Point c, double rx, double ry, double thickness, const Ramp& ramp,
              double level) {
  for (int y = static_cast<int>(c.y - ry - 1); y <= c.y + ry + 1; y++)
    for (int x = static_cast<int>(c.x - rx - 1); x <= c.x + rx + 1; x++) {
      if (e.behind() ? y >= c.y : e.front() && y < c.y) continue;
      const double d = (1 - std::hypot((x + .5 - c.x) / rx, (y + .5 - c.y) / ry)) * std::min(rx, ry);
      if (d >= 0 && d <= thickness) e.t.set(x, y, shade(ramp, level - 2 * std::fabs(2 * d / thickness - 1)));
    }
}

const std::vector<Effect>& effects() {
  using enum EffectLayer;
  static const std::vector<Effect> all{
      {1, {BEHIND, OVER, FRONT}, 4, effect::flames},
      {2, {FRONT}, 4, effect::hearts},
      {3, {OVER, FRONT}, 8, effect::whiteColumn},
      {4, {FRONT}, 8, effect::goldColumn},
      {5, {FRONT}, 7, effect::fireworks},
      {6, {OVER, FRONT}, 5, effect::sparkles},
      {7, {BEHIND}, 4, effect::darkHands},
      {8, {BEHIND}, 4, effect::skull},
      {9, {BEHIND}, 6, effect::splash},
      {10, {OVER, FRONT}, 5, effect::crosses},
      {11, {FRONT}, 4, effect::lightning},
      {12, {FRONT}, 4, effect::stars},
      {13, {BEHIND, OVER}, 4, effect::blast},
      {14, {BEHIND, OVER}, 6, effect::fireBall},
      {15, {OVER, FRONT}, 6, effect::blueShield},
      {16, {BEHIND, FRONT}, 4, effect::fireRing},
      {17, {OVER, FRONT}, 7, effect::iceSpikes},
      {18, {FRONT}, 7, effect::risingRing},
      {19, {BEHIND, OVER, FRONT}, 4, effect::dustWhirl, 64, 120},
      {20, {OVER}, 5, effect::tealShell, 72, 124},
      {21, {FRONT}, 7, effect::boulders},
      {22, {BEHIND, OVER}, 5, effect::skyRayGold, 64, 328},
      {23, {BEHIND, OVER}, 6, effect::iceBall},
      {24, {BEHIND, OVER}, 5, effect::skyRayBlue, 64, 328},
      {25, {FRONT}, 4, effect::smoke},
      {26, {BEHIND, OVER}, 5, effect::purpleCloud},
      {27, {BEHIND, OVER}, 5, effect::inkCloud},
      {28, {FRONT}, 4, effect::fireBurst},
      {29, {FRONT}, 5, effect::tentacles},
      {30, {BEHIND, OVER}, 6, effect::leafGust},
      {31, {BEHIND, FRONT}, 15, effect::turningRing},
      {32, {BEHIND, OVER}, 6, effect::bothClouds},
      {33, {BEHIND, OVER}, 4, effect::goldShell},
      {34, {BEHIND, OVER}, 5, effect::bubbles, 64, 188},
  };
  return all;
}

Picture effectStrip(const Effect& effect, EffectLayer layer) {
  return strip(effect.frames, [&](int frame) {
    Picture t(effect.width, effect.height);
    effect.paint({t, layer, frame, effect.frames, {effect.width / 2., effect.height - 20.}});
    return t;
  });
}

}  // namespace pavrek::sandbox
