#include "client/graphics/item_graphics.h"

#include <algorithm>

namespace pavrek {

int groundGraphic(const PubItemRecord& item, int64_t amount) {
  if (item.type != ItemType::CURRENCY) return item.graphicId;
  return amount >= 100'000 ? 139 : amount >= 10'000 ? 138 : amount >= 100 ? 137 : amount >= 2 ? 136 : 135;
}

Composed<ItemGraphics> loadItemGraphics(GraphicsFileSet& files, int graphic) {
  const auto bitmap = [&](int index) {
    return files.bitmap(GraphicsFile::ITEMS, bitmapId(GraphicsFile::ITEMS, graphic, index));
  };
  const Pixmap ground = bitmap(0), icon = bitmap(1);
  Pixmap both(icon.width() + ground.width(), std::max(icon.height(), ground.height()));
  both.draw(icon, 0, 0);
  both.draw(ground, icon.width(), 0);

  const Rect iconArea{0, 0, icon.width(), icon.height()};
  const Rect groundArea{icon.width(), 0, ground.width(), ground.height()};
  return [picture = both.removeKeyColour(keyColour), iconArea, groundArea] {
    const auto texture = std::make_shared<Texture>(picture);
    return std::make_shared<ItemGraphics>(ItemGraphics{{texture, groundArea}, {texture, iconArea}});
  };
}

}  // namespace pavrek
