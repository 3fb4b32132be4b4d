// Clothes and boots, as people wear them.
#pragma once
#include "sandbox/data/art/people.h"

namespace pavrek::sandbox {

enum class Hem { HIP, KNEE, ANKLE };
enum class Front { PLAIN, BUTTONS, APRON, SHIRT, STOLE, CHAIN, STRIPES };

struct Clothes {
  const Ramp* coat;
  const Ramp* legs;  // and the belt
  Hem hem = Hem::HIP;
  Front front = Front::PLAIN;
  const Ramp* second = &plaster;  // colour of apron, shirt, stole or stripes
  bool plates = false;            // shoulder and knee pieces
};

Picture clothes(View, const Clothes&);
Picture boots(View, const Ramp&);

Clothes armour(int graphic, bool male);  // 1 to 4: what the armour items show on the body
const Ramp& bootLeather(int graphic);    // 1 and 2

}  // namespace pavrek::sandbox
