#include "client/graphics/skin_loader.h"

#include <exception>
#include <utility>

#include "client/graphics/generated_pictures.h"
#include "framework/packer.h"

namespace pavrek {

std::function<std::shared_ptr<ScreenSkin>()> loadSkin(GraphicsFileSet& files, std::string_view fontFile,
                                                      const StyleList& styles) {
  GraphicsAtlasParameters bitmaps;
  for (const StyleRow& row : styles) {
    if (row.declare) row.declare(bitmaps);
  }
  auto pictures = readBitmaps(files, bitmaps);
  pictures.merge(generatedPictures());
  const auto packer = std::make_shared<Packer>(pictures);
  const InterfaceFont font(fontFile, *packer);

  return [packer, font, &styles] {
    const Atlas atlas(*packer);
    auto loaded = std::make_shared<ScreenSkin>();
    loaded->skin = Skin(atlas);
    loaded->skin.add(font.font(atlas), "W95FA");
    for (const StyleRow& row : styles) row.build(loaded->skin);
    return loaded;
  };
}

}  // namespace pavrek
