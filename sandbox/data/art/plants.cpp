#include "sandbox/data/art/noise.h"
#include "sandbox/data/art/shapes.h"
#include "sandbox/data/art/things.h"
#include "sandbox/data/graphics.h"

namespace pavrek::sandbox {
namespace {

Picture pine() {
  Picture t(64, 112);
  for (int y = 84; y < 100; y++)
    for (int x = -3; x <= 3; x++) t.set(34 + x, y, shade(wood, 2.2 - x * .3));
  for (int k = 0; k < 5; k++)
    for (int y = 0; y < 26; y++) {
      const int w = (4 + y) * (10 - k) / 10;
      for (int x = -w; x <= w; x++)
        if ((x + y * 3 + k) % 7 || y < 22)
          t.set(34 + x, 72 - k * 16 + y - (std::abs(x) / 5),
                shade(teal, 2.6 - 1.6 * x / (w + 1) - y * .05 + (noise(x + 99, y, k) > .8)));
    }
  outline(t, teal[0]);
  return t;
}

Picture bush() {
  Picture t(44, 32);
  ball(t, 14, 20, 12, 10, leaf, .8, 5, 1, .3);
  ball(t, 30, 20, 12, 10, leaf, .8, 5, 2, .3);
  ball(t, 22, 14, 13, 10, leaf, 1, 5.4, 3, .3);
  for (int k = 0; k < 6; k++) {  // berries
    const int x = 8 + scatter(k, 4) % 28, y = 8 + scatter(k, 3) % 16;
    if (!t.has(x, y)) continue;
    t.set(x, y, red[4]);
    t.set(x + 1, y, red[3]);
  }
  outline(t, leaf[0]);
  return t;
}

Picture flowers() {
  const Ramp* colours[] = {&red, &gold, &purple, &blue};
  Picture t(40, 26);
  for (int k = 0; k < 16; k++) {
    const int x = 4 + scatter(k, 1) % 32, y = 5 + scatter(k, 2) % 16;
    const Ramp& petals = *colours[scatter(k) % 4];
    t.set(x, y + 2, grass[2]);
    t.set(x, y + 3, grass[2]);
    for (int d : {-1, 0, 1}) {
      t.set(x + d, y, petals[3 + (d < 0)]);
      t.set(x, y + d, petals[4]);
    }
    t.set(x, y, gold[5]);
  }
  return t;
}

Picture rock() {
  Picture t(40, 30);
  ball(t, 16, 17, 13, 10, stone, 1, 5.6, 1, .12);
  ball(t, 28, 20, 9, 7, stone, 1, 5, 2, .12);
  outline(t, stone[0]);
  return t;
}

Picture reeds() {
  Picture t(32, 40);
  for (int k = 0; k < 11; k++) {
    const int x = 5 + k * 2 + k % 2, foot = 32 - k % 4, height = 14 + scatter(k) % 14, bend = k & 1;
    for (int z = 0; z < height; z++)
      t.set(x + (z > height / 2 ? bend : 0), foot - z, shade(grass, 2 + 3. * z / height));
    if (k % 3) continue;
    for (int z = 0; z < 5; z++)
      for (int d : {0, 1}) t.set(x + bend + d, foot - height - z, wood[3 - d]);
  }
  return t;
}

Picture cabbages() {
  Picture t(52, 30);
  for (int k = 0; k < 5; k++) {
    const double x = 9 + k * 8.6, y = 19 - (k * 2 % 5) * 2.4;
    Picture head(t.w, t.h);
    ball(head, x, y + 1, 5.4, 4, leaf, 1, 5, k, .2);
    ball(head, x, y - 1, 3.6, 3, grass, 3, 6.6, k, .1);
    outline(head, leaf[0]);
    t.draw(head, 0, 0);
  }
  return t;
}

Picture hay() {
  Picture t(50, 42);
  for (int y = 4; y < 36; y++) {
    const double down = (y - 4) / 32., half = 21 * std::sqrt(std::min(1., down * 1.25));
    for (int x = static_cast<int>(-half); x < half; x++)
      t.set(26 + x, y,
            shade(gold, 3.7 - 1.3 * x / (half + 1) - down * .6 - (noise(x + 50, y / 3, 8) > .7 ? 1 : 0)));
  }
  for (int k = 0; k < 12; k++) line(t, {8. + scatter(k, 1) % 36, 34}, {4. + scatter(k, 1) % 44, 37}, gold[3]);
  limb(t, {40, 34}, {34, 6}, 1, 1, wood, 1.6, 4.4);  // a fork
  outline(t, gold[0]);
  return t;
}

Picture flowerTub() {
  const Ramp* colours[] = {&red, &gold, &purple, &white};
  Picture t(36, 36);
  ball(t, 20, 27, 12, 5, wood, .8, 3);
  for (int y = 17; y < 28; y++)
    for (int x = -12; x < 12; x++)
      t.set(20 + x, y, shade(wood, 3.6 - x * .09 - (x % 5 == 0 ? .8 : 0) - (y == 20) * 1.6));
  ball(t, 20, 17, 12, 4.6, earth, 0, 1.6);
  ball(t, 20, 12, 12, 7, leaf, 1, 5, 4, .3);
  for (int k = 0; k < 10; k++) {
    const int x = 9 + k * 2 + k % 3, y = 6 + k * 5 % 9;
    fill(t, x, y, 2, 2, (*colours[k % 4])[4]);
    t.set(x, y - 1, (*colours[k % 4])[5]);
  }
  outline(t, ink);
  return t;
}

}  // namespace

Picture tree(std::uint32_t seed, const Ramp& leaves) {
  Picture t(84, 116);
  for (int y = 70; y < 104; y++) {
    const int w = 4 + (y > 94 ? (y - 94) / 2 : 0);
    for (int x = -w; x <= w; x++)
      t.set(42 + x, y, shade(wood, 2.2 - x * .25 - (noise(x + 9, y / 5, seed) > .7 ? .8 : 0)));
  }
  struct Bough {
    double x, y, rx, ry;
  };
  for (const Bough& b : {Bough{42, 58, 30, 22},
                         {24, 52, 17, 15},
                         {60, 54, 17, 15},
                         {32, 34, 20, 17},
                         {54, 36, 18, 16},
                         {43, 20, 17, 14},
                         {42, 44, 26, 20}})
    ball(t, b.x, b.y, b.rx, b.ry, leaves, .6, 5.2, seed + static_cast<int>(b.x), .35);
  outline(t, leaves[0]);
  return t;
}

Picture plantPicture(int graphic) {
  switch (graphic) {
    case things::OAK: return tree(1);
    case things::OAK2: return tree(7);
    case things::AUTUMN_TREE: return tree(3, autumn);
    case things::PINE: return pine();
    case things::BUSH: return bush();
    case things::FLOWERS: return flowers();
    case things::ROCK: return rock();
    case things::REEDS: return reeds();
    case things::HAY: return hay();
    case things::CABBAGES: return cabbages();
    case things::FLOWER_TUB: return flowerTub();
    default: return {};
  }
}

}  // namespace pavrek::sandbox
