#include "client/ui/toolkit/async_image.h"

#include "client/graphics/asset_service.h"
#include "client/ui/toolkit/icons.h"

namespace pavrek {

AsyncImage::AsyncImage(const UiContext& ui, int graphic, TextureRegion ItemGraphics::*picture) {
  const auto show = [this, &ui, picture](const ItemGraphics& arrived) {
    const TextureRegion& region = arrived.*picture;
    const bool isMissing = region.width() <= 1;  // then it is one transparent pixel
    setDrawable(isMissing ? iconOf(ui.skin, MessageIcon::ELLIPSIS) : regionDrawable(region));
  };
  item_ = ui.assets.items.request(graphic, show);
  const ItemGraphics* known = item_.get();
  if (known) show(*known);  // at once: a list that is filled again does not blink
}

}  // namespace pavrek
