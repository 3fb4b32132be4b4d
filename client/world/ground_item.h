// An item that lies on the map.
#pragma once
#include "client/graphics/asset_service.h"
#include "client/ui/toolkit/name_tag.h"
#include "client/world/tile_actor.h"
#include "protocol/packets/server/nearby.h"

namespace pavrek {

class WorldView;

class GroundItem : public TileActor {
public:
  GroundItem(WorldView&, const MapItem&);

  void act(float seconds) override;
  Actor* hit(float x, float y, bool touchableOnly) override;  // its tile, and its name

private:
  const std::shared_ptr<NameTag> nameTag_;
  const AssetRef<ItemGraphics> graphics_;
  WorldSprite sprite_;
  const Subscription spriteShown_;
};

}  // namespace pavrek
