#include "client/ui/toolkit/async_image.h"

#include "client/graphics/asset_service.h"

namespace pavrek {

AsyncImage::AsyncImage(const UiContext& ui, int graphic, TextureRegion ItemGraphics::*picture)
    : item_(ui.assets.items.request(graphic, [this, picture](const ItemGraphics& arrived) {
        setDrawable(regionDrawable(arrived.*picture));
      })) {}

}  // namespace pavrek
