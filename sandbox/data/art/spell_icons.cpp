#include "sandbox/data/art/spell_icons.h"

#include "sandbox/data/art/arms.h"
#include "sandbox/data/art/easel.h"
#include "sandbox/data/art/effect_painters.h"

namespace pavrek::sandbox {
namespace {

void hand(const Easel& e, double x, double y, int side, const Ramp& skin) {
  for (int k = 0; k < 4; k++) {
    const double from = x + side * (k * 2.9 - 4.4);
    e.limb({from, y}, {from + side * (k - 1.5) * .9, y - 9.5 + std::abs(k - 1.4) * 1.3}, 1.6, 1.3, skin, 1.6,
           5.6);
  }
  e.limb({x + side * 5, y + 5}, {x + side * 9.4, y - .5}, 1.9, 1.4, skin, 1.6, 5.4);
  e.limb({x, y + 2}, {x, y + 7}, 5.4, 4.2, skin, 1.6, 5.6);
}

void person(const Easel& e, double x, double y, const Ramp& coat) {
  e.limb({x, y + 8}, {x, y + 14}, 4.6, 5.6, coat, 1.4, 5);
  e.ball({x, y}, 4.4, 4.8, skinTones[0], 2, 5.6);
  e.limb({x - 3, y - 3.4}, {x + 3, y - 3.4}, 1.9, 1.9, hairColours[0], 1, 4.6);
}

void leafShape(const Easel& e) {
  e.plate({{27, 6}, {28, 15}, {22, 24}, {12, 27}, {8, 22}, {10, 13}, {18, 7}}, grass, 4, 3, 1.6);
  e.line({5, 29}, {24, 10}, grass[1]);
  for (double k : {11., 15., 19.}) {
    e.line({k, 34 - k}, {k, 28 - k}, grass[2]);
    e.line({k, 34 - k}, {k + 6, 34 - k}, grass[2]);
  }
}

void sun(const Easel& e) {
  for (int k = 0; k < 8; k++) {
    const double angle = k * .7854, c = std::cos(angle), s = std::sin(angle);
    e.plate({{17 + 14 * c, 17 + 14 * s},
             {17 + 8 * c - 3.4 * s, 17 + 8 * s + 3.4 * c},
             {17 + 8 * c + 3.4 * s, 17 + 8 * s - 3.4 * c}},
            gold, 4, .8);
  }
  e.ball({17, 17}, 7.6, 7.6, gold, 3, 6);
}

void eye(const Easel& e) {
  e.plate({{3, 17}, {10, 10.4}, {17, 8.6}, {24, 10.4}, {31, 17}, {24, 23.6}, {17, 25.4}, {10, 23.6}}, white,
          5, 1.6);
  e.ball({17, 17}, 6.6, 6.6, blue, 1.6, 5.4);
  e.ball({17, 17}, 3, 3, black, 0, 1);
  e.dot({14.6, 13.6}, white[5], 2);
}

void draw(const Easel& e, int number) {
  switch (number) {
    case 1: hand(e, 16, 17, 1, skinTones[0]); break;
    case 2:
      hand(e, 23, 14, -1, skinTones[1]);
      hand(e, 11, 19, 1, skinTones[0]);
      break;
    case 3:
      person(e, 9, 13, red);
      person(e, 25, 13, grass);
      person(e, 17, 16, blue);
      break;
    case 4: flame(e.t, e.at({17, 29}), 19 * e.scale, 26 * e.scale, 2); break;
    case 5:
      e.plate({{19, 3}, {8, 19}, {15.4, 19}, {12, 31}, {26, 13.6}, {18, 13.6}, {23, 3}}, gold, 4.4, 1.4);
      break;
    case 6:
      e.part(wood, [&](Picture& p) {
        paintWeapon(p, weapons::GUITAR, {.hand = e.at({14, 20}), .angle = -45, .scale = 1.05 * e.scale});
      });
      break;
    case 7:
      e.plate({{18, 17}, {12, 26}, {16.4, 26}, {14, 32}, {23, 23}, {18.6, 23}, {21, 17}}, gold, 4.4, 1);
      for (const Point p : {Point{9, 15}, {25, 15}, {13, 10}, {21, 9.4}, {17, 15}})
        e.ball(p, 6.4, 5.6, stone, 1.8, 6);
      break;
    case 8:
      e.part(stone, [&](Picture& p) { paintShield(p, shields::KITE, e.at({17, 15.6}), 1.6 * e.scale); });
      break;
    case 9:
      e.plate({{17, 3}, {23, 11}, {21, 29}, {17, 32}, {13, 29}, {11, 11}}, water, 5, 2.4, 1.6);
      e.plate({{8, 15}, {11.4, 19}, {10, 29}, {6, 29}, {4.6, 19}}, water, 4, 1.6, 1.6);
      e.plate({{26, 13}, {29.4, 18}, {28, 29}, {24, 29}, {22.6, 18}}, water, 4, 1.6, 1.6);
      e.line({17, 5}, {17, 29}, water[6]);
      break;
    case 10: leafShape(e); break;
    case 11:
      e.part(gold, [&](Picture& p) {
        const Point a = e.at({16, 17}), b = e.at({21.4, 14});
        sandbox::ball(p, a.x, a.y, 12, 12, plaster, 3, 6);
        for (int y = 0; y < p.h; y++)
          for (int x = 0; x < p.w; x++)
            if (std::hypot(x + .5 - b.x, y + .5 - b.y) < 10.4) p.set(x, y, 0);
      });
      for (const Point p : {Point{23, 10}, {27, 19}, {20, 18}}) star(e.t, e.at(p), 2, gold);
      break;
    case 12: sun(e); break;
    case 13:
      e.limb({17, 26}, {17, 31}, 5, 5.4, red, 1.4, 5);
      e.limb({13, 17}, {21, 17}, 8, 8, skinTones[0], 1.6, 5.6);
      for (int k = 0; k < 4; k++)
        e.limb({8 + k * 5.6, 11}, {8.4 + k * 5.4, 17}, 2.9, 2.6, skinTones[0], 2, 5.8);
      e.limb({8, 21}, {18, 20}, 2.8, 2.6, skinTones[0], 2, 5.6);
      break;
    default: eye(e);
  }
}

}  // namespace

Picture spellIcon(int number) {
  const Ramp* grounds[spellIcons] = {&teal, &teal, &teal,  &red,  &purple, &leaf,   &blue,
                                     &red,  &blue, &earth, &blue, &red,    &purple, &purple};
  Picture both(68, 34);
  for (bool lit : {false, true}) {
    const Ramp& ground = *grounds[number - 1];
    Picture t(34, 34);
    for (int y = 1; y < 33; y++)
      for (int x = 1; x < 33; x++) {
        const bool corner = (x < 3 || x > 30) && (y < 3 || y > 30) && (x + y) % 2 == 0 && (x == 1 || x == 32);
        const double middle = std::hypot(x - 16.5, y - 16.5) / 16;
        if (!corner) t.set(x, y, shade(ground, (lit ? 2.9 : 1.5) - middle * 1.1));
      }
    edge(t, 1, 1, 32, 32, lit ? gold[5] : gold[2], lit ? gold[3] : gold[1]);
    Picture symbol(34, 34);
    draw({.t = symbol, .scale = .88, .origin = {2, 2}}, number);
    outline(symbol, ink);
    t.draw(symbol, 0, 0);
    both.draw(t, lit ? 34 : 0, 0);
  }
  return both;
}

}  // namespace pavrek::sandbox
