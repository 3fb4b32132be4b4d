#include "sandbox/data/art/effect_painters.h"
#include "sandbox/data/art/noise.h"

namespace pavrek::sandbox {
namespace effect {

void flames(const EffectFrame& e) {
  if (e.over()) {
    glow(e.t, e.ground.x, e.ground.y - 8, 22, 22, fire, 1.6, 4.4, e.frame, .1);
    return;
  }
  for (int k = 0; k < 7; k++) {  // the flames behind the feet stand higher up
    const double angle = (k + .5) / 7 * 3.1416 * (e.behind() ? -1 : 1);
    const Point foot{e.ground.x + 20 * std::cos(angle), e.ground.y + 9 * std::sin(angle) + 3};
    flame(e.t, foot, 9, 15 + scatter(k, e.frame, e.behind()) % 11, e.frame + k * 3);
  }
}

void fireBall(const EffectFrame& e) {
  const int flight = 4;
  const Point g = e.ground;
  if (e.frame < flight) {
    const double y = g.y - 62 + e.frame * 19, x = g.x + 18 - e.frame * 5;
    for (int k = 5; k > 0; k--)
      glow(e.t, x + k * 3, y - k * 6, 9 - k * 1.3, 9 - k * 1.3, fire, .6, 4 - k * .5, k + e.frame, .3);
    glow(e.t, x, y, 10, 10, fire, 1.6, 7, e.frame, .2);
    return;
  }
  const double size = e.frame == flight ? 1 : .72;
  if (e.behind()) {
    for (int k = 0; k < 6; k++)
      flame(e.t, {g.x - 22 + k * 9, g.y - 2}, 9 * size, (24 + scatter(k, e.frame) % 12) * size, k + e.frame);
    return;
  }
  glow(e.t, g.x, g.y - 4, 28 * size, 19 * size, fire, 1, 7, e.frame, .35);
}

void fireRing(const EffectFrame& e) {
  for (int k = 0; k < 9; k++) {
    const double angle = (k + .5 + (e.frame & 1) * .5) / 9 * 3.1416 * (e.behind() ? -1 : 1);
    flame(e.t, {e.ground.x + 26 * std::cos(angle), e.ground.y + 11 * std::sin(angle) + 2}, 7,
          10 + scatter(k, e.frame) % 7, k + e.frame);
  }
}

void fireBurst(const EffectFrame& e) {
  const double size = std::array{10., 20., 27., 24.}[e.frame];
  const Point c{e.ground.x, e.ground.y - 26};
  for (int k = 0; k < 12; k++) {
    const double angle = k * .5236 + e.frame * .2, out = size + scatter(k, 3) % 5;
    limb(e.t, c, {c.x + out * std::cos(angle), c.y + out * std::sin(angle)}, size * .3, .8, fire,
         1.4 + (k & 1), 4.4);
  }
  if (e.frame < 3) glow(e.t, c.x, c.y, size * .75, size * .75, fire, 3, 7.4, e.frame, .25);
}

void fireworks(const EffectFrame& e) {
  const Ramp* colours[] = {&red, &gold, &blue, &grass};
  constexpr Point centres[] = {{-14, -58}, {15, -50}, {-17, -32}, {12, -64}};
  for (int k = 0; k < 4; k++) {
    const int age = e.frame - k;
    const Point c{e.ground.x + centres[k].x, e.ground.y + centres[k].y};
    const Ramp& ramp = *colours[k];
    if (age == 0) {  // on its way up
      line(e.t, {c.x, c.y + 8}, {c.x, c.y + 24}, gold[3]);
      star(e.t, {c.x, c.y + 7}, 2, gold);
    }
    if (age < 1 || age > 3) continue;
    for (int ray = 0; ray < 10; ray++) {
      const double angle = ray * .6283, out = 5 + age * 3.4, sink = age * age * .6;
      const Point tip{c.x + out * std::cos(angle), c.y + out * std::sin(angle) + sink};
      line(e.t, {c.x + (out - 6) * std::cos(angle), c.y + (out - 6) * std::sin(angle) + sink * .7}, tip,
           ramp[5 - age]);
      ball(e.t, tip.x, tip.y, 1.8 - age * .2, 1.8 - age * .2, ramp, 3, 5.9);
    }
    if (age == 1) star(e.t, c, 5, gold);
  }
}

}  // namespace effect
}  // namespace pavrek::sandbox
