// The pictures of the panels around the map.
#pragma once
#include "client/graphics/skin_loader.h"

namespace pavrek {

SkinPart hudPictures();

}  // namespace pavrek
