// An item's two pictures: as it lies on the ground, and in a bag or list.
#pragma once
#include <cstdint>

#include "client/graphics/bitmap_library.h"
#include "framework/graphics.h"
#include "protocol/files/item_table.h"

namespace pavrek {

int groundGraphic(const PubItemRecord&, int64_t amount);  // more gold is a larger heap

struct ItemGraphics {
  TextureRegion groundRegion, iconRegion;
};
Composed<ItemGraphics> loadItemGraphics(GraphicsFileSet&, int graphic);

}  // namespace pavrek
