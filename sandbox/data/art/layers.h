// Cuts the layers of a person out of their cells, so that the program puts them back into the same places.
#pragma once
#include "sandbox/data/art/people.h"

namespace pavrek::sandbox {

enum class Layer { BODY, ARMOR, SHOES, ON_BACK, SHIELD, WEAPON };

struct Size {
  int w = 0, h = 0;
};

// Of the given size, else of the smallest that loses nothing.
Picture cutLayer(const Picture& cell, Layer, View, Size = {});

}  // namespace pavrek::sandbox
