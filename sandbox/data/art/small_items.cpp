#include "sandbox/data/art/item_painters.h"

namespace pavrek::sandbox {
namespace {

void coins(const Easel& e) {
  for (const Point p : {Point{8, 5.6}, {15, 7}, {6.6, 11.6}, {16, 13}, {10.6, 16.6}}) paintCoin(e, p);
}

void flask(const Easel& e, const Ramp& liquid) {
  e.limb({11.5, 6}, {11.5, 10}, 2.4, 2.8, stone, 3, 6.8);
  e.ball({11.5, 14}, 6.6, 6.2, stone, 3, 6.8);
  e.ball({11.5, 14.8}, 5.6, 5, liquid, 1.2, 5.2);
  e.limb({7.6, 12.4}, {8.4, 11.2}, .8, .8, white, 5, 6);
  e.plate({{9.4, 2.5}, {13.6, 2.5}, {13.6, 6}, {9.4, 6}}, wood, 4);
}

void soup(const Easel& e) {
  e.ball({11.5, 14}, 9, 6, earth, 1, 4.6);
  e.ball({11.5, 11.6}, 9, 3.4, earth, 3.4, 5.8);
  e.ball({11.5, 11.8}, 7.2, 2.3, autumn, 2.6, 5);
  for (double x : {7., 11., 15.}) {
    e.line({x, 8}, {x + 1, 5.6}, white[3]);
    e.line({x + 1, 5.4}, {x, 3}, white[4]);
  }
  e.dot({9, 11}, grass[5], 1.6);
  e.dot({13, 12}, gold[5], 1.6);
}

void scroll(const Easel& e) {
  e.limb({5, 17}, {17, 5}, 3.6, 3.6, paper, 2.6, 6);
  e.ball({17.4, 4.8}, 2.6, 2.6, paper, 1, 4);
  e.dot({17, 4.6}, paper[0], 1.2);
  e.plate({{7.6, 8.6}, {9.6, 6.8}, {16, 13.4}, {14, 15.2}}, blue, 2.6, .8);
  e.ball({11.6, 11}, 2.6, 2.6, blue, 1.4, 5.8);
}

void key(const Easel& e, const Ramp& metal) {
  e.ring({7.5, 7.5}, 5, 5, 2.2, metal, 1, 6);
  e.limb({10.8, 10.8}, {18.6, 18.6}, 1.4, 1.4, metal, 1.4, 6);
  e.limb({15, 15}, {17.4, 12.6}, 1.2, 1.1, metal, 1.4, 6);
  e.limb({18, 18}, {20, 15.8}, 1.2, 1.1, metal, 1.4, 6);
}

void strawHat(const Easel& e) {
  e.ball({11.5, 15}, 9.6, 4, gold, 1.6, 5.2);
  e.ball({11.5, 10.6}, 5.8, 5.6, gold, 2, 6);
  e.plate({{5.8, 12}, {17.2, 12}, {17.4, 14.4}, {5.6, 14.4}}, red, 2.6, .8);
}

void mittens(const Easel& e) {
  for (const double x : {12.6, 4.}) {
    e.limb({x + 6.4, 12.4}, {x + 7.4, 9}, 1.6, 1.4, teal, 1.4, 5.2);
    e.limb({x + 3, 7}, {x + 3, 13}, 3, 3.2, teal, 1.4, 5.8);
    e.plate({{x - .6, 14.6}, {x + 6.6, 14.6}, {x + 6.6, 18.6}, {x - .6, 18.6}}, white, 4);
  }
}

void clover(const Easel& e) {
  e.tube({{11.5, 11}, {12, 16}, {14.5, 19.6}}, .9, grass, 1, 4);
  for (const Point p : {Point{7.6, 7.4}, {15.4, 7.4}, {7.6, 14}, {15.4, 14}})
    e.ball(p, 4.2, 3.9, grass, 2, 6.8);
  e.dot({11, 10}, grass[6], 1.4);
}

void necklace(const Easel& e) {
  for (int k = 0; k < 13; k++) {
    const double angle = -.9 + k * .413;
    e.ball({11.5 + 7.4 * std::sin(angle - 1.5), 10 - 7 * std::cos(angle - 1.5)}, 1.9, 1.9, purple, 1.6, 6);
  }
  e.ball({11.5, 18}, 2.8, 2.8, gold, 2, 6);
}

void fingerRing(const Easel& e, const Ramp& metal, const Ramp& gem) {
  e.ring({11.5, 13.6}, 6.8, 6.2, 2.4, metal, 1, 6.6);
  e.plate({{8, 5.6}, {11.5, 2.6}, {15, 5.6}, {11.5, 9.4}}, gem, 3.6, 1.6, 1.8);
}

void armlet(const Easel& e, const Ramp& metal) {
  e.ball({11.5, 8.6}, 8.6, 4.2, metal, .4, 2);
  e.plate({{2.9, 8.6},
           {4.2, 11},
           {8, 12.6},
           {15, 12.6},
           {18.8, 11},
           {20.1, 8.6},
           {20.1, 14.4},
           {18.4, 17},
           {14.6, 18.6},
           {8.4, 18.6},
           {4.6, 17},
           {2.9, 14.4}},
          metal, 3.4);
  e.ring({11.5, 8.6}, 8.8, 4.4, 1.3, metal, 2, 6.2);
  for (double x : {6., 11.5, 17.}) e.dot({x - .6, 14.6 - std::fabs(x - 11.5) * .12}, metal[5], 1.6);
}

void bracer(const Easel& e, const Ramp& ramp, const Ramp& lace) {
  e.plate({{4.6, 3}, {18.4, 3}, {17, 19.6}, {6, 19.6}}, ramp, 3, 2);
  e.plate({{9.4, 3}, {13.6, 3}, {13, 19.6}, {10, 19.6}}, ramp, 1.2, .6);
  for (double y = 5; y < 19; y += 4.4) {
    e.line({8.6, y}, {14.4, y + 2.4}, lace[4]);
    e.line({14.4, y}, {8.6, y + 2.4}, lace[3]);
  }
}

void sparkFlask(const Easel& e) {
  e.plate({{9, 3}, {14, 3}, {14, 7}, {9, 7}}, wood, 4);
  e.plate({{4.4, 7}, {18.6, 7}, {18.6, 20}, {4.4, 20}}, water, 4.6, 1.4);
  e.plate({{6, 10}, {17, 10}, {17, 18.6}, {6, 18.6}}, water, 1.6, 1);
  for (const Point p : {Point{8, 16}, {11, 12}, {14, 15}, {9.4, 13.4}, {13.6, 17}}) e.dot(p, gold[5], 1.4);
  e.line({11, 10}, {11, 15}, gold[4]);
  e.line({8.6, 12.4}, {13.6, 12.4}, gold[4]);
}

void dyeJar(const Easel& e) {
  e.plate({{5, 8}, {18, 8}, {19, 11}, {19, 17.6}, {17, 20}, {6, 20}, {4, 17.6}, {4, 11}}, grass, 3.6, 2);
  e.plate({{5.4, 4}, {17.6, 4}, {17.6, 8.4}, {5.4, 8.4}}, plaster, 3.8);
  e.limb({6, 12}, {6, 15.4}, .8, .8, grass, 6, 6);
  e.plate({{9, 11.4}, {17, 11.4}, {17, 17}, {9, 17}}, plaster, 4.4, .7);
  e.dot({12, 13}, grass[3], 2.4);
}

void pouch(const Easel& e) {
  e.ball({11.5, 14.4}, 7.8, 6, white, 1.8, 5.8);
  e.plate({{7, 3}, {10, 4.6}, {13, 3}, {16, 4.6}, {14, 9}, {9, 9}}, white, 4);
  e.limb({8.6, 9}, {14.6, 9}, 1.1, 1.1, blue, 2, 5);
  for (const Point p : {Point{4, 20}, {7, 20.4}, {17, 20}}) e.dot(p, white[5]);
}

void hood(const Easel& e) {
  e.tube({{11, 6}, {16, 4}, {19.4, 7}}, 2.4, purple, 1, 4.6);
  e.ball({11, 12}, 7.8, 8, purple, .8, 5);
  e.ball({10, 14}, 4.6, 5.6, purple, 0, .9);
  e.limb({4.6, 19}, {17.6, 19}, 1.7, 1.7, purple, 1, 4.6);
}

void locket(const Easel& e) {
  e.tube({{4, 3}, {5.4, 7}, {9, 10}}, .8, gold, 2, 5);
  e.tube({{19, 3}, {17.6, 7}, {14, 10}}, .8, gold, 2, 5);
  e.ball({7.4, 15}, 4.8, 4.8, gold, 1.4, 5.8);
  e.ball({7.4, 15}, 3, 3, skinTones[0], 2.6, 5.4);
  e.dot({6, 14}, ink);
  e.dot({8, 14}, ink);
  e.ball({16, 15}, 4.8, 4.8, gold, 1.4, 5.8);
  e.ball({16, 15}, 2.8, 2.8, red, 2, 5);
}

void pebble(const Easel& e) {
  e.ball({11, 14}, 7.6, 5, stone, 1.2, 6);
  e.line({8, 15}, {11, 16.4}, stone[2]);
}

void token(const Easel& e) {
  e.ball({11.5, 13}, 8.6, 7.6, wood, .6, 2.8);
  e.ball({11.5, 11}, 8.6, 7.6, wood, 2.8, 6);
  e.ring({11.5, 11}, 6.8, 5.9, 1, wood, 1.6, 3);
  e.plate({{11.5, 6.6}, {13.2, 10}, {16, 11}, {13.2, 12}, {11.5, 15.4}, {9.8, 12}, {7, 11}, {9.8, 10}}, wood,
          1.4, .6);
}

void apple(const Easel& e) {
  e.limb({11.5, 7}, {12.6, 3}, .9, .8, wood, 1, 3.6);
  e.limb({13, 5}, {17, 3.6}, 1.8, .6, leaf, 2, 5.6);
  e.part(red, [&](Picture& p) {
    const Point a = e.at({8.6, 13}), b = e.at({14.4, 13});
    sandbox::ball(p, a.x, a.y, 5.6 * e.scale, 6.6 * e.scale, red, 1.6, 5.8);
    sandbox::ball(p, b.x, b.y, 5.6 * e.scale, 6.6 * e.scale, red, 1, 5);
  });
  e.limb({6.4, 10.8}, {7, 9.8}, .9, .9, white, 5, 6);
}

}  // namespace

void paintCoin(const Easel& e, Point p) {
  e.ball({p.x, p.y + 1.4}, 4.8, 3.4, gold, 1, 2.4);
  e.ball(p, 4.8, 3.2, gold, 4, 5);
  e.ring(p, 4.8, 3.2, 1, gold, 3, 6);
  e.line({p.x - .6, p.y - 1.4}, {p.x - .6, p.y + .8}, gold[2]);
}

bool paintSmallItem(const Easel& e, int graphic) {
  switch (graphic) {
    case 1: coins(e); return true;
    case 2: flask(e, red); return true;
    case 3: flask(e, blue); return true;
    case 4: soup(e); return true;
    case 5: scroll(e); return true;
    case 7: key(e, gold); return true;
    case 8: key(e, stone); return true;
    case 17: strawHat(e); return true;
    case 19: mittens(e); return true;
    case 20: clover(e); return true;
    case 22: necklace(e); return true;
    case 23: fingerRing(e, stone, blue); return true;
    case 24: armlet(e, autumn); return true;
    case 25: bracer(e, wood, gold); return true;
    case 27: sparkFlask(e); return true;
    case 28: dyeJar(e); return true;
    case 29: pouch(e); return true;
    case 30: hood(e); return true;
    case 33: locket(e); return true;
    case 35: pebble(e); return true;
    case 40: token(e); return true;
    case 41: apple(e); return true;
    case 42: fingerRing(e, gold, red); return true;
    case 43: armlet(e, stone); return true;
    case 44: bracer(e, stone, stone); return true;
    default: return false;
  }
}

bool paintItem(const Easel& e, int graphic) {
  return paintSmallItem(e, graphic) || paintLargeItem(e, graphic) || paintGarment(e, graphic);
}

}  // namespace pavrek::sandbox
