// The icons beside the entries of dialogs, 31 x 31 each.
#include "sandbox/data/art/easel.h"
#include "sandbox/data/art/item_painters.h"
#include "sandbox/data/art/spell_icons.h"
#include "sandbox/data/interface/sheet_painters.h"

namespace pavrek::sandbox {
namespace {

constexpr int cell = 31;

struct Cell {
  Picture t{cell, cell};

  void item(int graphic, double x, double y, double scale) {
    Picture p(cell, cell);
    paintItem({.t = p, .scale = scale, .origin = {x, y}}, graphic);
    outline(p, ink);
    t.draw(p, 0, 0);
  }
  // One thing for another: from the upper left to the lower right.
  void exchange(int from, int to) {
    item(from, 1, 0, .68);
    item(to, 14, 14, .68);
    for (int k = 0; k < 5; k++) {
      t.set(18 + k, 5, gold[4]);
      t.set(23, 5 + k, gold[4]);
    }
    for (int k = -2; k <= 2; k++) fill(t, 23 + k, 10, 1, 3 - std::abs(k), gold[5]);
  }
  void large(SmallIcon icon) { drawMiddle(t, smallIcon(icon).enlarged(2), 0, 0, cell, cell); }
  void badge(SmallIcon icon) { drawIcon(t, icon, cell - 14, cell - 14); }
  void large(SmallIcon icon, SmallIcon small) {
    large(icon);
    badge(small);
  }
};

constexpr int coins = 1, potion = 2, dye = 28, pouch = 29, anvil = 36, toolbox = 50;

Picture dialogIcon(int number) {
  using enum SmallIcon;
  Cell c;
  switch (number) {
    case 0: c.exchange(coins, potion); break;  // buy
    case 1: c.exchange(potion, coins); break;  // sell
    case 2: c.exchange(coins, pouch); break;   // deposit
    case 3: c.exchange(pouch, coins); break;   // withdraw
    case 4:                                    // craft
      c.item(anvil, 2, 5, .52);
      c.badge(STAR);
      break;
    case 5:  // upgrade
      c.item(toolbox, 1, 7, .6);
      c.badge(PICK_UP);
      break;
    case 6: drawMiddle(c.t, headPicture({}, 0, 2, hairColours[3]), 0, 0, cell, cell); break;  // hair style
    case 7: c.item(dye, 2, 2, 1.15); break;                                                   // hair dye
    case 8: c.large(TICK); break;                                                             // OK
    case 9: c.large(PLAYER_PARTY); break;                                                     // group
    case 10: c.large(PLAYER); break;                                                          // player
    case 11: c.large(WHEEL); break;                                                           // settings
    case 12:                                                                                  // shared bank
      c.item(coins, 2, 2, 1.05);
      c.badge(PLAYER_PARTY);
      break;
    case 13: c.large(PLAYER, TICK); break;         // join
    case 14: c.large(PLAYER, ARROW_RIGHT); break;  // leave
    case 15: c.large(CHAT_BUBBLE_INFO); break;     // information
    case 16:                                       // change the information
      c.large(NOTE);
      limb(c.t, {27, 5}, {17, 19}, 2.6, 1, white, 2, 6);
      line(c.t, {16, 21}, {14, 24}, ink);
      break;
    case 17: c.large(TROPHY); break;                                  // ranking
    case 18: c.large(PLAYER, CROSS); break;                           // remove a member
    case 19: c.large(GUILD, CROSS); break;                            // disband
    case 20: c.large(BOOK, STAR); break;                              // learn
    case 21: c.large(BOOK, CROSS); break;                             // forget
    case 22: c.t.draw(spellIcon(11).cut(3, 3, 28, 28), 2, 2); break;  // sleep: moon and stars
    case 23: c.large(SCROLL, TICK); break;                            // subscribe
    case 24: c.large(SCROLL, CROSS); break;                           // unsubscribe
    default: break;
  }
  return c.t;
}

}  // namespace

void paintDialogIcons(Picture& t, int x, int y) {
  for (int k = 0; k < 27; k++) {
    const int left = x + k % 9 * cell, top = y + k / 9 * cell;
    grain(t, left, top, cell, cell, leather, 2, .6, 2, 2, 8);
    edge(t, left, top, cell, cell, gold[2], gold[1]);
    t.draw(dialogIcon(k), left, top);
  }
}

}  // namespace pavrek::sandbox
