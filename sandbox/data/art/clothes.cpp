#include "sandbox/data/art/clothes.h"

namespace pavrek::sandbox {
namespace {

struct Cloth {
  Picture t{cellWidth, cellHeight};
  const Clothes& c;
  View v;
  Pose p;

  void over(const Picture& part, const Ramp& ramp) { drawOver(t, part, ramp[0]); }

  void leg(Point hip, Point knee, Point foot, double light) {
    Picture part(cellWidth, cellHeight);
    limb(part, hip, knee, 3.2, 2.8, *c.legs, .8, light);
    limb(part, knee, {foot.x, foot.y - 4}, 2.8, 2.5, *c.legs, .8, light);
    if (c.plates) ball(part, knee.x - .5, knee.y, 2.6, 2.6, stone, 2, 6.5);
    over(part, *c.legs);
  }

  void sleeve(Point shoulder, Point elbow, double light) {
    Picture part(cellWidth, cellHeight);
    limb(part, shoulder, elbow, 2.8, 2.5, *c.coat, .9, light);
    if (c.plates) ball(part, shoulder.x, shoulder.y, 3.8, 3.4, stone, 2, 6.5);
    over(part, *c.coat);
  }

  void skirt() {
    const double length = c.hem == Hem::HIP ? 6 : c.hem == Hem::KNEE ? 14 : 19, top = p.hip.y - 3;
    const double flare = c.hem == Hem::HIP ? 1.2 : 4,
                 lean = ((p.nearFoot.x + p.farFoot.x) / 2 - p.hip.x) * .5;
    Picture part(cellWidth, cellHeight);
    for (int y = static_cast<int>(top); y < top + length + 3; y++) {
      const double down = (y - top) / length, half = (v.male ? 5.8 : 5.4) + flare * std::min(down, 1.);
      const double cx = p.hip.x + lean * down;
      for (int x = static_cast<int>(std::floor(cx - half)); x < cx + half; x++) {
        const double a = (x + .5 - cx) / half;
        if (std::fabs(a) > 1 || y > top + length + 2 * std::sqrt(1 - a * a)) continue;
        const int fold = static_cast<int>((a + 1) * (c.hem == Hem::HIP ? 2 : 3.4 - down) * 2);
        const double crease = down > .2 && fold % 2 ? .8 : 0, seam = y > top + length - 1 ? .8 : 0;
        part.set(x, y, shade(*c.coat, 3.9 - 1.6 * (a + .3) - crease - seam));
      }
    }
    over(part, *c.coat);
  }

  void lap() {  // a skirt or robe on somebody who sits
    Picture part(cellWidth, cellHeight);
    limb(part, {p.hip.x + 1, p.hip.y}, p.farKnee, 4.6, 3.6, *c.coat, .8, 3.6);
    limb(part, {p.hip.x - 1, p.hip.y}, p.nearKnee, 4.8, 3.8, *c.coat, .8, 4.2);
    if (c.hem == Hem::ANKLE) {
      limb(part, p.farKnee, {p.farFoot.x, p.farFoot.y - 4}, 3.6, 3.8, *c.coat, .8, 3.6);
      limb(part, p.nearKnee, {p.nearFoot.x, p.nearFoot.y - 4}, 3.8, 4, *c.coat, .8, 4.2);
    }
    over(part, *c.coat);
  }

  void belt() {
    const int y = static_cast<int>(p.hip.y) - 3;
    for (int x = static_cast<int>(p.hip.x) - 8; x <= p.hip.x + 8; x++)
      if (t.has(x, y) && std::fabs(x + .5 - p.hip.x) < 6.4) {
        t.set(x, y, (*c.legs)[1]);
        t.set(x, y + 1, (*c.legs)[2]);
      }
    if (v.left) return;
    t.set(static_cast<int>(p.hip.x) - 1, y, gold[4]);
    t.set(static_cast<int>(p.hip.x) - 1, y + 1, gold[3]);
  }

  // Paints over the clothes only; x0 and x1 are measured from the middle line.
  void stripe(double from, double to, double x0, double x1, const Ramp& ramp, double brightness) {
    const double cx = p.neck.x;
    for (int y = static_cast<int>(from); y < to; y++)
      for (int x = static_cast<int>(std::floor(cx + x0)); x < cx + x1; x++)
        if (t.has(x, y) && t.get(x, y) != (*c.coat)[0])
          t.set(x, y, shade(ramp, brightness - .14 * (x - cx) - (x + 1 >= cx + x1 ? .8 : 0)));
  }

  void front() {
    const double neck = p.neck.y + 2, waist = p.hip.y - 3, foot = v.sits() ? p.hip.y + 2 : 90;
    const Ramp& second = *c.second;
    switch (c.front) {
      case Front::PLAIN:
        for (int k = 0; k < 3; k++) stripe(neck - 1 + k, neck + k, k - 2.5, 2.5 - k, *c.coat, 1.4);
        break;
      case Front::BUTTONS:
        for (double y = neck + 2; y < waist - 1; y += 3) stripe(y, y + 1, -1, 0, gold, 4);
        break;
      case Front::APRON:
        stripe(neck + 4, waist, -3.5, 3.5, second, 4.2);
        stripe(waist, std::min(p.hip.y + 13, foot), -5, 5, second, 3.9);
        stripe(waist, waist + 1, -6, 6, second, 2.2);
        break;
      case Front::SHIRT:
        for (int k = 0; k < 11; k++) stripe(neck + k, neck + k + 1, -3.4 + k * .3, 3.4 - k * .3, second, 5);
        stripe(neck + 2, neck + 9, -1, 1, red, 3);
        break;
      case Front::STOLE:
        stripe(neck, std::min(p.hip.y + 12, foot), -4, -2, second, 3.6);
        stripe(neck, std::min(p.hip.y + 12, foot), 2, 4, second, 3.2);
        break;
      case Front::CHAIN:
        for (int k = -4; k <= 4; k++)
          stripe(neck + 7 - k * k * .4, neck + 8 - k * k * .4, k, k + 1, gold, 4.4);
        stripe(neck + 8, neck + 10, -1, 1, gold, 5);
        break;
      case Front::STRIPES: break;
    }
  }
};

}  // namespace

Picture clothes(View v, const Clothes& c) {
  Cloth cloth{.c = c, .v = v, .p = pose(v)};
  const Pose& p = cloth.p;
  const auto legs = [&] {
    if (c.hem != Hem::ANKLE || v.sits()) {
      cloth.leg({p.hip.x + 2.4, p.hip.y}, p.farKnee, p.farFoot, 3.6);
      cloth.leg({p.hip.x - 2.4, p.hip.y}, p.nearKnee, p.nearFoot, 4.2);
    }
    if (!v.sits()) cloth.skirt();
    if (v.sits() && c.hem != Hem::HIP) cloth.lap();
  };
  const bool legsInFront = v.sits() && !v.left;
  if (!legsInFront) legs();
  cloth.sleeve(p.shieldShoulder, p.shieldElbow, 4);
  Picture torso(cellWidth, cellHeight);
  const double shoulders = v.male ? 7 : 5.9;  // the collar ends below the chin
  limb(torso, {p.neck.x, p.neck.y + shoulders - 1}, {p.hip.x, p.hip.y - (v.sits() ? 1 : 5)}, shoulders,
       v.male ? 5.8 : 5.2, *c.coat, .8, 4.8);
  if (c.front == Front::STRIPES)
    for (int y = static_cast<int>(p.neck.y); y < p.hip.y + 8; y += 4)
      for (int x = 0; x < cellWidth; x++)
        for (int d : {0, 1})
          if (torso.has(x, y + d)) torso.set(x, y + d, shade(*c.second, 3.6 - .16 * (x - p.neck.x)));
  cloth.over(torso, *c.coat);
  if (legsInFront) legs();
  cloth.belt();
  if (!v.left) cloth.front();
  cloth.sleeve(p.weaponShoulder, p.weaponElbow, 4.6);
  outline(cloth.t, (*c.coat)[0]);
  return cloth.t;
}

Picture boots(View v, const Ramp& ramp) {
  const Pose p = pose(v);
  Picture t(cellWidth, cellHeight);
  for (const Point foot : {p.farFoot, p.nearFoot}) {
    Picture part(cellWidth, cellHeight);
    limb(part, {foot.x, foot.y - 4}, foot, 2.7, 2.5, ramp, 1, 4);
    limb(part, foot, {foot.x - 2.2, foot.y + (v.left ? -.6 : .8)}, 2.4, 2.1, ramp, 1, 4.4);
    drawOver(t, part, ramp[0]);
  }
  outline(t, ramp[0]);
  return t;
}

Clothes armour(int graphic, bool male) {
  switch (graphic) {
    case 1: return male ? Clothes{&blue, &wood} : Clothes{&red, &wood, Hem::KNEE};
    case 2: return {&purple, &gold, Hem::ANKLE, Front::STOLE, &gold};
    case 3: return {.coat = &stone, .legs = &stone, .hem = male ? Hem::HIP : Hem::KNEE, .plates = true};
    default:
      return male ? Clothes{&black, &black, Hem::HIP, Front::SHIRT} : Clothes{&white, &gold, Hem::ANKLE};
  }
}

const Ramp& bootLeather(int graphic) { return graphic == 1 ? wood : stone; }

}  // namespace pavrek::sandbox
