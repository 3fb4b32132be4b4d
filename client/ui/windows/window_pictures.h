// The pictures of the windows over the map.
#pragma once
#include "client/graphics/skin_loader.h"

namespace pavrek {

StyleRow windowPictures();

}  // namespace pavrek
