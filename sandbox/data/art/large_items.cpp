#include "sandbox/data/art/arms.h"
#include "sandbox/data/art/item_painters.h"

namespace pavrek::sandbox {
namespace {

void book(const Easel& e) {
  e.plate({{4, 6}, {20, 6}, {20, 45}, {4, 45}}, plaster, 4.4, 1);
  e.plate({{3, 4}, {18.6, 4}, {18.6, 43}, {3, 43}}, red, 2.4, 2);
  e.plate({{3, 4}, {6, 4}, {6, 43}, {3, 43}}, red, 1.4, .8);
  for (const Point p : {Point{15, 4}, {15, 39.4}})
    e.plate({p, {p.x + 3.6, p.y}, {p.x + 3.6, p.y + 3.6}, {p.x, p.y + 3.6}}, gold, 3.6, 1);
  e.ring({12.4, 23}, 4.6, 6.4, 1.4, gold, 2, 5.6);
  e.ball({12.4, 23}, 2, 2.8, gold, 2.4, 6);
}

void weaponItem(const Easel& e, int weapon, Point hand, double size) {
  e.part(stone, [&](Picture& p) {
    paintWeapon(p, weapon, {.hand = e.at(hand), .angle = e.lying ? 180. : -90., .scale = size * e.scale});
  });
}

void bow(const Easel& e) {
  e.part(wood, [&](Picture& p) {
    paintWeapon(p, weapons::BOW,
                {.hand = e.at({12, 37.5}), .angle = e.lying ? 90. : 180., .scale = 2.55 * e.scale});
  });
}

void quiver(const Easel& e) {
  const Ramp* colours[] = {&red, &white, &blue};
  for (int k = 0; k < 3; k++) {
    const double x = 7 + k * 4.6;
    e.limb({x, 18}, {x, 8}, .8, .8, wood, 3, 5);
    e.plate({{x, 3}, {x + 2, 5}, {x + 2, 13}, {x, 11}, {x - 2, 13}, {x - 2, 5}}, *colours[k], 3.6, 1);
  }
  e.plate({{4, 16}, {19, 16}, {17, 46}, {6, 46}}, wood, 3, 2.4);
  e.plate({{3.4, 15}, {19.6, 15}, {19.4, 19}, {3.6, 19}}, gold, 3.2, 1);
  e.plate({{5, 38}, {18, 38}, {17.8, 41}, {5.2, 41}}, gold, 3, 1);
}

void roundShield(const Easel& e) {
  e.part(stone, [&](Picture& p) {
    const Point c = e.at({24.5, 24.5});
    paintShield(p, shields::ROUND, c, 2.72 * e.scale);
  });
}

void rope(const Easel& e) {
  for (int k = 0; k < 3; k++)
    e.ring({20, 11.5 + (k - 1) * .6}, 16.5 - k * 4.4, 9 - k * 2.6, 2.6, earth, 1.6, 5.9);
  e.tube({{34, 14}, {40, 12}, {46, 17}}, 1.5, earth, 1.6, 5.6);
  for (int k = 0; k < 14; k++) {
    const double a = k * .45;
    e.line({20 + 15.6 * std::cos(a), 11 + 8.2 * std::sin(a)},
           {20 + 14 * std::cos(a + .08), 11 + 7 * std::sin(a + .08)}, earth[1]);
  }
}

void ale(const Easel& e) {
  e.ring({18, 27}, 4.4, 9, 2.2, stone, 1.4, 6);
  e.plate({{3, 12}, {17, 12}, {17, 45}, {3, 45}}, wood, 3, 2);
  for (double x : {6.4, 10., 13.6}) e.line({x, 14}, {x, 44}, wood[1]);
  for (double y : {17., 39.}) e.plate({{2.6, y}, {17.4, y}, {17.4, y + 3}, {2.6, y + 3}}, stone, 3.6, 1);
  for (const Point p : {Point{5.4, 10}, {10.4, 8.4}, {15, 10}, {8, 12}, {13, 12}})
    e.ball(p, 3.6, 3.2, white, 3, 6);
}

void plank(const Easel& e) {
  e.plate({{4, 3}, {19, 3}, {19, 98}, {4, 98}}, wood, 4, 2);
  for (double x : {7.6, 11., 15.})
    for (double y = 8 + x; y < 92; y += 26) e.line({x, y}, {x + .8, y + 17}, wood[2]);
  e.ring({11.4, 40}, 2.6, 4.4, 1, wood, 1.4, 3);
  for (double y : {7., 92.}) e.dot({10.6, y}, stone[1], 2);
}

void ironBar(const Easel& e) {
  e.plate({{8, 4}, {46, 4}, {40, 11}, {3, 11}}, stone, 5.2, 1);
  e.plate({{3, 11}, {40, 11}, {40, 19}, {3, 19}}, stone, 3, 1.6);
  e.plate({{40, 11}, {46, 4}, {46, 12}, {40, 19}}, stone, 2, 1);
  e.plate({{16, 13}, {27, 13}, {27, 17}, {16, 17}}, stone, 2, .8, -1);
}

void canvasRoll(const Easel& e) {
  e.plate({{6, 10}, {43, 10}, {43, 94}, {6, 94}}, plaster, 4, 6, .9);
  e.ball({24.5, 10}, 18.5, 6.6, plaster, 3, 5.9);
  for (int k = 0; k < 3; k++) e.ring({24.5, 10}, 15 - k * 4.6, 5.2 - k * 1.6, 1, plaster, 1, 2.4);
  e.plate({{33, 14}, {36, 14}, {36, 97}, {33, 97}}, plaster, 2.4, 1);
  for (double y : {30., 72.}) e.plate({{5, y}, {44, y}, {44, y + 5}, {5, y + 5}}, red, 2.8, 1.4);
  e.plate({{20, 28}, {28, 28}, {28, 37}, {20, 37}}, gold, 3, 1.4);
}

void anvil(const Easel& e) {
  e.plate({{9, 39}, {40, 39}, {43, 46}, {6, 46}}, stone, 2.4, 1.6);
  e.plate({{18, 24}, {32, 24}, {30, 33}, {38, 40}, {11, 40}, {19, 33}}, stone, 2.6, 2);
  e.plate({{3, 15}, {17, 14}, {17, 25}, {12, 24}}, stone, 3.4, 2);
  e.plate({{14, 11}, {46, 11}, {46, 24}, {14, 24}}, stone, 3, 1.6);
  e.plate({{14, 9}, {46, 9}, {46, 14}, {14, 14}}, stone, 5, 1);
}

void toolbox(const Easel& e) {
  e.tube({{13, 10}, {16, 4}, {33, 4}, {36, 10}}, 1.6, wood, 1.6, 5);
  e.limb({20, 9}, {26, 3.6}, 1.2, 1.6, stone, 2, 6.4);
  e.plate({{3, 9}, {46, 9}, {44, 20}, {5, 20}}, wood, 3.2, 1.6);
  e.line({5, 14}, {44, 14}, wood[1]);
  for (double x : {8., 39.}) e.plate({{x, 9}, {x + 3, 9}, {x + 3, 20}, {x, 20}}, gold, 3, .8);
}

void wingPair(const Easel& e) {
  for (int side : {-1, 1}) {
    for (int k = 7; k >= 0; k--) {
      const Point root{24.5 + side * (3 + k * 2.4), 16 - 8 * std::sin(k * .36)};
      e.limb(root, {root.x + side * (1 + k * .5), root.y + 27 - std::abs(k - 2) * 2.2}, 2.8, 1.4, white, 2,
             6);
    }
    for (int k = 0; k < 7; k++)
      e.ball({24.5 + side * (3 + k * 2.4), 15 - 8 * std::sin(k * .36)}, 3, 3, white, 3, 6);
  }
}

}  // namespace

bool paintLargeItem(const Easel& e, int graphic) {
  switch (graphic) {
    case 6: book(e); return true;
    case 9: weaponItem(e, weapons::SHORT_SWORD, {11.5, 58}, 2.7); return true;
    case 10: bow(e); return true;
    case 11: quiver(e); return true;
    case 12: roundShield(e); return true;
    case 13: weaponItem(e, weapons::HARP, {25, 26}, 2.7); return true;
    case 14: weaponItem(e, weapons::GUITAR, {11.5, 51}, 2.1); return true;
    case 21: rope(e); return true;
    case 26: ale(e); return true;
    case 31: plank(e); return true;
    case 32: ironBar(e); return true;
    case 34: canvasRoll(e); return true;
    case 36: anvil(e); return true;
    case 37: weaponItem(e, weapons::LONG_SWORD, {11.5, 60}, 2.1); return true;
    case 39: weaponItem(e, weapons::HAMMER, {24.5, 52}, 2.5); return true;
    case 45: wingPair(e); return true;
    case 50: toolbox(e); return true;
    default: return false;
  }
}

}  // namespace pavrek::sandbox
