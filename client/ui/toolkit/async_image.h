// The picture of an item as it lies in a bag or list; shown as soon as it has arrived.
#pragma once
#include "client/graphics/item_graphics.h"
#include "client/ui/toolkit/ui_context.h"
#include "framework/assets.h"
#include "framework/image.h"

namespace pavrek {

class AsyncImage : public Image {
public:
  AsyncImage(const UiContext&, int graphic);  // of the item's record, or groundGraphic() for an amount

private:
  AssetRef<ItemGraphics> picture;
};

}  // namespace pavrek
