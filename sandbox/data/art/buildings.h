#pragma once
#include "sandbox/data/art/picture.h"

namespace pavrek::sandbox {

Picture wallPicture(int graphic);     // a number of `walls`; torches have four frames
Picture roofPicture(int graphic);     // a number of `roofs`
Picture overlayPicture(int graphic);  // a number of `overlays`
Picture shadowPicture(int graphic);   // a number of `shadows`

}  // namespace pavrek::sandbox
