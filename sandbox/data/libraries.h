// The pictures of the 25 bitmap libraries.
#pragma once
#include <map>

#include "sandbox/data/art/picture.h"

namespace pavrek::sandbox {

inline constexpr int libraries = 25;

std::map<int, Picture> libraryPictures(int library);  // `library` counts from 1; pictures by bitmap id

}  // namespace pavrek::sandbox
