// What the 25 bitmap libraries hold.
#pragma once
#include <map>

#include "sandbox/data/art/picture.h"

namespace pavrek::sandbox {

inline constexpr int libraries = 25;

std::map<int, Picture> libraryPictures(int library);  // from 1; by bitmap id

}  // namespace pavrek::sandbox
