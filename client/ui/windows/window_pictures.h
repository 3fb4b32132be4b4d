// The pictures of the windows over the map.
#pragma once
#include "client/graphics/skin_loader.h"

namespace pavrek {

SkinPart windowPictures();

}  // namespace pavrek
