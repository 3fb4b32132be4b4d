#include "sandbox/data/art/item_painters.h"

namespace pavrek::sandbox {
namespace {

struct Cut {                    // in the units of the icon, around its middle at x 24.5
  double shoulder, waist, hem;  // half widths
  double top, waistY, bottom;   // heights
  double sleeve;                // length
};

void garment(const Easel& e, const Ramp& ramp, const Cut& c, int folds) {
  constexpr double x = 24.5;
  for (int side : {-1, 1})
    e.limb({x + side * (c.shoulder - 2), c.top + 5},
           {x + side * (c.shoulder + c.sleeve * .45), c.top + 4 + c.sleeve}, 4.6, 4, ramp, side < 0 ? 1.6 : 1,
           side < 0 ? 5 : 4);
  e.cloth({{x - c.waist, c.waistY}, {x + c.waist, c.waistY}, {x + c.hem, c.bottom}, {x - c.hem, c.bottom}},
          ramp, folds);
  e.cloth({{x - c.shoulder, c.top + 1},
           {x - 4, c.top},
           {x + 4, c.top},
           {x + c.shoulder, c.top + 1},
           {x + c.waist, c.waistY + 1},
           {x - c.waist, c.waistY + 1}},
          ramp, 2);
  e.plate({{x - 4, c.top - .5}, {x + 4, c.top - .5}, {x, c.top + 5}}, ramp, .2, .5);
}

void belt(const Easel& e, double half, double y, const Ramp& ramp) {
  e.plate({{24.5 - half, y}, {24.5 + half, y}, {24.5 + half, y + 3}, {24.5 - half, y + 3}}, ramp, 2.2, .8);
  e.plate({{22.5, y - .6}, {26.5, y - .6}, {26.5, y + 3.6}, {22.5, y + 3.6}}, gold, 3.8, 1);
}

void plates(const Easel& e, bool dress) {
  constexpr double x = 24.5;
  if (dress)
    e.cloth({{x - 9, 46}, {x + 9, 46}, {x + 18, 97}, {x - 18, 97}}, stone, 5, 3.4);
  else
    for (int side : {-1, 1}) {
      e.plate({{x + side * 1., 50}, {x + side * 11., 50}, {x + side * 10., 94}, {x + side * 3., 94}}, stone,
              side < 0 ? 3.8 : 3, 2.4);
      e.ball({x + side * 6.5, 72}, 4.4, 4.4, stone, 2.2, 6.8);
    }
  for (int side : {-1, 1}) {
    e.limb({x + side * 15, 14}, {x + side * 17, 32}, 4.4, 4, stone, 1.4, side < 0 ? 5.8 : 4.6);
    e.ball({x + side * 16, 26}, 3.4, 3, stone, 2.4, 6.8);
  }
  e.plate({{x - 12, 6},
           {x - 4, 5},
           {x, 9},
           {x + 4, 5},
           {x + 12, 6},
           {x + 13, 20},
           {x + 9, 42},
           {x - 9, 42},
           {x - 13, 20}},
          stone, 3.8, 4, 1.8);
  e.line({x, 10}, {x, 41}, stone[6]);
  e.line({x + 1, 10}, {x + 1, 41}, stone[2]);
  for (int k = 0; k < 3; k++)
    e.plate({{x - 10 - k * .6, 41. + k * 4},
             {x + 10 + k * .6, 41. + k * 4},
             {x + 11 + k * .6, 46. + k * 4},
             {x - 11 - k * .6, 46. + k * 4}},
            stone, 3.4, 1.4);
  for (int side : {-1, 1}) e.ball({x + side * 14, 12}, 6.6, 5.8, stone, 2, 6.8);
  e.plate({{x - 11, 40}, {x + 11, 40}, {x + 11, 43}, {x - 11, 43}}, gold, 3, 1);
}

void suit(const Easel& e) {
  constexpr double x = 24.5;
  for (int side : {-1, 1})
    e.plate({{x + side * .6, 38}, {x + side * 10., 38}, {x + side * 9.6, 72}, {x + side * 2.6, 72}}, black,
            side < 0 ? 3 : 2.4, 2);
  garment(e, black, {12, 10, 11, 4, 34, 44, 24}, 1);
  e.plate({{x - 6, 4}, {x + 6, 4}, {x + 1.5, 26}, {x - 1.5, 26}}, white, 5, 1);
  e.plate({{x - 1.6, 8}, {x + 1.6, 8}, {x + 2, 20}, {x, 23}, {x - 2, 20}}, red, 3, 1);
  e.plate({{x - 3.4, 6}, {x, 7.6}, {x + 3.4, 6}, {x + 3.4, 10}, {x, 8.6}, {x - 3.4, 10}}, red, 3.6, .8);
  e.ball({x + 8, 15}, 2, 2, white, 3, 6);
  for (double y : {29., 34., 39.}) e.dot({x - .5, y}, gold[4], 1.4);
}

void gown(const Easel& e) {
  garment(e, white, {11, 8, 20, 4, 27, 71, 12}, 6);
  belt(e, 8.6, 26, gold);
  for (int k = -4; k <= 4; k++) e.ball({24.5 + k * 4.6, 69 - std::abs(k) * .3}, 2.4, 2, white, 3, 6);
  for (const Point p : {Point{20, 12}, {24.5, 14}, {29, 12}}) e.ball(p, 1.7, 1.7, red, 2, 5.6);
}

void bootPair(const Easel& e) {
  for (const double x : {24., 4.}) {
    e.plate({{x + 7, 6}, {x + 19, 6}, {x + 19, 41}, {x, 41}, {x, 34}, {x + 7, 29}}, wood, 3.2, 3);
    e.plate({{x + 6, 4}, {x + 20, 4}, {x + 20, 10}, {x + 6, 10}}, wood, 4.4, 1.4);
    e.plate({{x - 1, 41}, {x + 19.6, 41}, {x + 19.6, 45}, {x - 1, 45}}, wood, 1.2, 1);
    for (double y : {16., 21., 26.}) e.line({x + 8, y}, {x + 13, y + 1}, gold[4]);
  }
}

}  // namespace

bool paintGarment(const Easel& e, int graphic) {
  switch (graphic) {
    case 15:
      garment(e, blue, {12, 11, 14, 4, 30, 45, 16}, 3);
      belt(e, 11.4, 29, wood);
      return true;
    case 16:
      garment(e, red, {10, 8, 18, 4, 21, 46, 10}, 4);
      belt(e, 8.6, 20, wood);
      return true;
    case 18: bootPair(e); return true;
    case 38:
      garment(e, purple, {11, 10, 16, 4, 22, 46, 19}, 3);
      e.plate({{18, 4}, {21.4, 4}, {20.4, 46}, {16.8, 46}}, gold, 3.4, .8);
      e.plate({{27.6, 4}, {31, 4}, {32.2, 46}, {28.6, 46}}, gold, 2.8, .8);
      return true;
    case 46: plates(e, false); return true;
    case 47: plates(e, true); return true;
    case 48: suit(e); return true;
    case 49: gown(e); return true;
    default: return false;
  }
}

}  // namespace pavrek::sandbox
