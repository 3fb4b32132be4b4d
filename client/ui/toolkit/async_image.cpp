#include "client/ui/toolkit/async_image.h"

#include "client/graphics/asset_service.h"

namespace pavrek {

AsyncImage::AsyncImage(const UiContext& ui, int graphic, TextureRegion ItemGraphics::*picture) {
  const auto show = [this, picture](const ItemGraphics& arrived) {
    setDrawable(regionDrawable(arrived.*picture));
  };
  item_ = ui.assets.items.request(graphic, show);
  const ItemGraphics* known = item_.get();
  if (known) show(*known);  // at once: a list that is filled again does not blink
}

}  // namespace pavrek
