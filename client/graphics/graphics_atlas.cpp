#include "client/graphics/graphics_atlas.h"

namespace pavrek {

std::map<std::string, Pixmap> readBitmaps(GraphicsFileSet& files, const GraphicsAtlasParameters& parameters) {
  std::map<std::string, Pixmap> pictures;
  for (const auto& [file, id] : parameters.requests)
    pictures.emplace(bitmapKey(file, id), files.bitmap(file, id));
  return pictures;
}

}  // namespace pavrek
