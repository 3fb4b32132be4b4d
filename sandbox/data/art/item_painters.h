#pragma once
#include "sandbox/data/art/easel.h"

namespace pavrek::sandbox {

// In the units of the icon: 23, 49, 75 or 101 along each side.
bool paintItem(const Easel&, int graphic);  // false: it has no picture

void paintCoin(const Easel&, Point centre);

// for items of 1 x 1 slots, for larger ones, and for clothes and boots
bool paintSmallItem(const Easel&, int graphic);
bool paintLargeItem(const Easel&, int graphic);
bool paintGarment(const Easel&, int graphic);

}  // namespace pavrek::sandbox
