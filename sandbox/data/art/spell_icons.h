// Icons of the spells and skills: each twice, the right one lit.
#pragma once
#include "sandbox/data/art/picture.h"

namespace pavrek::sandbox {

inline constexpr int spellIcons = 14;

Picture spellIcon(int number);  // from 1

}  // namespace pavrek::sandbox
