// Where the rest of the client asks for composed pictures. They arrive later and are shared by all who asked
// for the same; whoever asked keeps the handle as long as it draws the picture.
#pragma once
#include "client/core/data_files.h"
#include "client/graphics/bitmap_library.h"
#include "client/graphics/character_sheet.h"
#include "client/graphics/effect_sprites.h"
#include "client/graphics/item_graphics.h"
#include "client/graphics/map_sprites.h"
#include "client/graphics/npc_sprites.h"
#include "client/graphics/skin_loader.h"
#include "framework/assets.h"

namespace pavrek {

class AssetService {  // render thread
  template <class Key, class Asset>
  AssetCache<std::remove_cvref_t<Key>, Asset> cache(Composed<Asset> (*load)(GraphicsFileSet&, Key)) {
    return {worker, [this, load](const auto& key) { return load(libraries_, key); }};
  }

  GraphicsFileSet libraries_;  // used by the worker's thread alone

public:
  explicit AssetService(const DataFileResolver& files)
      : libraries_(files), skins(worker, [this, &files](const StyleList* styles) {
          return loadSkin(libraries_, files.resolve("fonts/ui13.bdf"), *styles);
        }) {}

  AssetWorker worker;
  AssetCache<CharacterAppearanceKey, CharacterSpriteSheet> characters = cache(loadCharacterSheet);
  AssetCache<int, NpcSpriteSet> npcs = cache(loadNpcSprites);  // these three by the number of the graphic
  AssetCache<int, EffectSpriteSet> effects = cache(loadEffectSprites);
  AssetCache<int, ItemGraphics> items = cache(loadItemGraphics);
  AssetCache<MapSpritesRequest, MapSprites> maps = cache(loadMapSprites);
  AssetCache<const StyleList*, ScreenSkin> skins;
};

}  // namespace pavrek
