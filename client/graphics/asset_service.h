// Where the rest of the client asks for composed pictures. They arrive later and are shared by all who asked
// for the same; whoever asked keeps the handle as long as it draws the picture.
#pragma once
#include "client/graphics/bitmap_library.h"
#include "client/graphics/character_sheet.h"
#include "framework/assets.h"

namespace pavrek {

class AssetService {  // render thread
  // Reads and composes on the worker's thread; the function it returns makes the textures.
  template <class Key, class Asset>
  using Loader = std::function<std::shared_ptr<Asset>()> (*)(GraphicsFileSet&, const Key&);

  template <class Key, class Asset> AssetCache<Key, Asset> cache(Loader<Key, Asset> load) {
    return AssetCache<Key, Asset>(worker, [this, load](const Key& key) { return load(libraries, key); });
  }

  GraphicsFileSet libraries;  // used by the worker's thread alone

public:
  explicit AssetService(const DataFileResolver& files) : libraries(files) {}

  AssetWorker worker;
  AssetCache<CharacterAppearanceKey, CharacterSpriteSheet> characters = cache(loadCharacterSheet);
};

}  // namespace pavrek
