#include "client/graphics/weapon_metadata.h"

#include <iterator>

namespace pavrek {
namespace {

constexpr SoundEffect punch[] = {SoundEffect::SWING_PUNCH}, swing[] = {SoundEffect::ATTACK},
                      slash[] = {SoundEffect::WEAPON_SLASH}, bow[] = {SoundEffect::BOW},
                      gun[] = {SoundEffect::GUN},
                      harp[] = {SoundEffect::HARP_1, SoundEffect::HARP_2, SoundEffect::HARP_3},
                      guitar[] = {SoundEffect::GUITAR_1, SoundEffect::GUITAR_2, SoundEffect::GUITAR_3};

using enum WeaponKind;
constexpr WeaponMetadata weapons[] = {  // by graphic
    {MELEE, punch, 0},       {MELEE, swing, 3}, {MELEE, swing, 0}, {MELEE, swing, 2}, {MELEE, swing, 0},
    {MELEE, swing, 2},       {MELEE, swing, 0}, {MELEE, swing, 0}, {MELEE, swing, 0}, {MELEE, swing, 3},
    {MELEE, swing, 0},       {MELEE, swing, 0}, {MELEE, swing, 2}, {MELEE, swing, 0}, {MELEE, swing, 2},
    {MELEE, swing, 0},       {MELEE, swing, 0}, {MELEE, swing, 0}, {MELEE, swing, 2}, {MELEE, swing, 2},
    {MELEE, swing, 0},       {MELEE, swing, 2}, {MELEE, swing, 0}, {MELEE, swing, 0}, {MELEE, swing, 1},
    {MELEE, swing, 0},       {MELEE, swing, 0}, {MELEE, swing, 2}, {MELEE, swing, 2}, {MELEE, swing, 0},
    {MELEE, swing, 2},       {MELEE, swing, 2}, {MELEE, swing, 2}, {MELEE, swing, 5}, {MELEE, swing, 5},
    {MELEE, swing, 1},       {MELEE, swing, 4}, {MELEE, swing, 4}, {MELEE, swing, 5}, {MELEE, slash, 7},
    {MELEE, slash, 7},       {MELEE, swing, 1}, {RANGED, bow, 0},  {RANGED, bow, 0},  {MELEE, slash, 8},
    {MELEE, swing, 0},       {MELEE, swing, 5}, {MELEE, swing, 1}, {MELEE, swing, 0}, {INSTRUMENT, harp, 0},
    {INSTRUMENT, guitar, 0}, {MELEE, swing, 5}, {MELEE, swing, 1}, {MELEE, swing, 1}, {MELEE, swing, 1},
    {MELEE, slash, 7},       {MELEE, swing, 1}, {MELEE, swing, 2}, {RANGED, gun, 0},  {MELEE, swing, 0},
    {MELEE, swing, 0},       {MELEE, swing, 0}, {MELEE, swing, 0}, {MELEE, swing, 0}, {MELEE, swing, 0},
    {MELEE, swing, 3},       {MELEE, swing, 1}, {MELEE, swing, 2}, {MELEE, swing, 3}, {MELEE, swing, 0},
    {MELEE, swing, 0},       {MELEE, swing, 0}, {MELEE, swing, 0}, {RANGED, bow, 0},  {MELEE, swing, 0}};

}  // namespace

const WeaponMetadata& weaponMetadata(int graphic) {
  return weapons[graphic >= 0 && graphic < std::ssize(weapons) ? graphic : 1];
}

}  // namespace pavrek
