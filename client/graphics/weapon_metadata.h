// How the weapon that a character holds is used, and how that sounds.
#pragma once
#include <span>

#include "client/core/sound_effects.h"

namespace pavrek {

enum class WeaponKind { MELEE, RANGED, INSTRUMENT };

struct WeaponMetadata {
  WeaponKind kind;
  std::span<const SoundEffect> attackSounds;  // one of them at each attack
  int effectRow;                              // of the sheet of blows
};

const WeaponMetadata& weaponMetadata(int graphic);  // 0: bare hands

}  // namespace pavrek
