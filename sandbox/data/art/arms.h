// Weapons, instruments and shields, on people and, larger, as items.
#pragma once
#include "sandbox/data/art/people.h"

namespace pavrek::sandbox {

namespace weapons {  // the graphics on the body
enum Weapon {
  ShortSword = 1,
  Club = 2,
  LongSword = 3,
  Staff = 24,
  Spear = 33,
  Hammer = 36,
  Dagger = 39,
  Bow = 42,
  Axe = 44,
  Harp = 49,
  Guitar = 50
};
}
namespace shields {  // the last two are worn on the back
enum Shield { Round = 1, Kite = 2, Wings = 10, Quiver = 11 };
}

// A thing held at `hand` that points to `angle` (degrees, 0 = right, 90 = down).
struct Grip {
  Point hand;
  double angle = -90, scale = 1;
  Point at(double along, double across) const;
};
void paintWeapon(Picture&, int weapon, const Grip&);
void paintShield(Picture&, int shield, Point centre, double scale);

Picture weapon(View, int weapon);
Picture heldShield(View, int shield);
Picture backShield(View, int shield);

}  // namespace pavrek::sandbox
