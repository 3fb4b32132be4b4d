// Small values that everything else is made of.
#pragma once

namespace pavrek {

struct Vec2 {
  float x = 0, y = 0;
};

}  // namespace pavrek
