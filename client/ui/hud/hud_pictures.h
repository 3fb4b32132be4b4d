#pragma once
#include "client/graphics/skin_loader.h"

namespace pavrek {

StyleRow hudPictures();  // what the files of this folder need

}  // namespace pavrek
