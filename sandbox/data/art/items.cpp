#include "sandbox/data/art/items.h"

#include "sandbox/data/art/item_painters.h"
#include "sandbox/data/records.h"

namespace pavrek::sandbox {
namespace {

struct Slots {
  int w, h;
};

Slots slotsOf(int graphic) {
  const auto& items = itemRecords();
  for (int id = 1; id <= static_cast<int>(items.size()); id++)
    if (itemGraphic(id) == graphic) {
      const int size = static_cast<int>(items[id - 1].size);  // SIZE1X1 to SIZE1X4, then SIZE2X1 to SIZE2X4
      return {size / 4 + 1, size % 4 + 1};
    }
  return {1, 1};
}

}  // namespace

Picture itemIcon(int graphic) {
  const Slots slots = slotsOf(graphic);
  Picture t(26 * slots.w - 3, 26 * slots.h - 3);
  if (!paintItem({.t = t}, graphic)) return {};
  outline(t, ink);
  return t;
}

Picture groundItem(int graphic) {
  const Slots slots = slotsOf(graphic);
  const bool lying = slots.h > slots.w;
  double w = 26 * slots.w - 3, h = 26 * slots.h - 3;
  if (lying) std::swap(w, h);
  const double scale = std::min({.8, 38 / w, 26 / h});
  Picture t(static_cast<int>(w * scale) + 2, static_cast<int>(h * scale) + 2);
  paintItem({.t = t, .scale = scale, .origin = {1, lying ? h * scale + 1 : 1}, .lying = lying}, graphic);
  outline(t, ink);
  return t;
}

Picture goldPile(int size) {
  constexpr Slots sizes[goldGraphics] = {{13, 10}, {22, 16}, {30, 22}, {37, 27}, {40, 28}};
  Picture t(sizes[size].w, sizes[size].h);
  const Easel e{.t = t};
  const auto coin = [&](double x, double y) { paintCoin(e, {x, y}); };
  const auto heap = [&](int rows, double x, double bottom) {
    for (int row = 0; row < rows; row++)
      for (int k = 0; k < rows - row; k++) coin(x + (k - (rows - row - 1) / 2.) * 6.4, bottom - row * 3.6);
  };
  switch (size) {
    case 0: coin(6.5, 4.5); break;
    case 1:
      coin(6.5, 5);
      coin(15, 5.5);
      coin(10, 10.5);
      break;
    case 2: heap(4, 15, 16.5); break;
    case 3: heap(5, 18.5, 21.5); break;
    default:
      e.plate({{18, 3}, {38, 3}, {38, 18}, {18, 18}}, wood, 2.8);
      e.plate({{16, 1}, {39, 1}, {38, 8}, {18, 8}}, wood, 3.8);
      for (double x : {20., 35.}) e.plate({{x, 1}, {x + 2, 1}, {x + 2, 18}, {x, 18}}, gold, 3, .6);
      heap(4, 13, 22.5);
      heap(3, 30, 22.5);
  }
  outline(t, ink);
  return t;
}

Picture iconDish() {
  Picture t(64, 32);
  for (int y = 0; y < 32; y++)
    for (int x = 0; x < 64; x++) {
      const double a = (x + .5 - 32) / 31.5, b = (y + .5 - 16) / 15.5, d = std::hypot(a, b);
      if (d > 1) continue;
      t.set(x, y,
            d > .93 ? shade(gold, 2.4 - 1.4 * (a + b)) : shade(leather, 2.2 + 1.6 * (a * .4 + b * .8) * d));
    }
  return t;
}

}  // namespace pavrek::sandbox
