#include "sandbox/data/art/figure.h"

namespace pavrek::sandbox {
namespace {

void drawFace(Picture& t, const Person& person, Point head) {
  const Ramp& hair = *person.hair;
  const int x = static_cast<int>(head.x - 6.5), y = static_cast<int>(head.y - 7);
  switch (person.beard) {
    case Beard::NONE: break;
    case Beard::MOUSTACHE:
      for (int k : {2, 3, 4, 5, 6, 7, 8}) t.set(x + k, y + (k == 2 || k == 8 ? 11 : 10), hair[k < 5 ? 3 : 2]);
      break;
    case Beard::FULL:
    case Beard::LONG: {
      const double length = person.beard == Beard::LONG ? 13 : 1;
      Picture beard(cellWidth, cellHeight);
      limb(beard, {head.x - 1, head.y + 6.6}, {head.x - 1, head.y + 6.4 + length}, 4.2,
           length > 4 ? 1.6 : 3.4, hair, 1.4, 5);
      fill(beard, x + 1, y + 8, 1, 4, hair[3]);
      fill(beard, x + 9, y + 8, 1, 4, hair[2]);
      drawOver(t, beard, hair[1]);
      t.set(x + 5, y + 11, hair[0]);
      t.set(x + 6, y + 11, hair[0]);
      break;
    }
  }
  if (!person.spectacles) return;
  for (int eye : {3, 8}) {  // glass beside the eyes, a thin frame below
    fill(t, x + eye - 1, y + 6, 1, 2, stone[6]);
    fill(t, x + eye + 1, y + 6, 1, 2, stone[6]);
    fill(t, x + eye - 1, y + 8, 3, 1, stone[2]);
  }
  fill(t, x + 5, y + 7, 2, 1, stone[2]);
}

}  // namespace

Picture figure(const Person& person, bool left, int frame) {
  const View v{person.male, left, frame};
  const bool onBack = person.shield >= shields::WINGS;
  const Point standing = headBox({person.male, left}), here = headBox(v);
  const int dx = static_cast<int>(here.x - standing.x), dy = static_cast<int>(here.y - standing.y);
  Picture t(cellWidth, cellHeight);
  const auto drawHair = [&](bool front) {
    if (person.hairStyle && person.hat != Hat::HOOD)
      t.draw(hair(person.male, left, person.hairStyle, *person.hair, front), dx, dy);
  };
  if (onBack && !left) t.draw(backShield(v, person.shield), 0, 0);
  drawHair(false);
  if (person.weapon) t.draw(weapon(v, person.weapon), 0, 0);
  t.draw(body(v, skinTones[person.skin]), 0, 0);
  t.draw(boots(v, *person.boots), 0, 0);
  t.draw(clothes(v, person.clothes), 0, 0);
  if (!left) drawFace(t, person, pose(v).head);
  drawHair(true);
  if (person.hat) t.draw(hat(*person.hat, person.male, left, *person.hatColour), dx, dy);
  if (person.shield)
    t.draw(onBack ? (left ? backShield(v, person.shield) : Picture()) : heldShield(v, person.shield), 0, 0);
  return t;
}

}  // namespace pavrek::sandbox
