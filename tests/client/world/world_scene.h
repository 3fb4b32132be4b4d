// A map of the game's data on an otherwise empty screen, in the place where the game shows it, with people to
// put on it.
#pragma once
#include <memory>
#include <string>

#include "client/core/text_util.h"
#include "client/world/world_view.h"
#include "protocol/files/data_file.h"
#include "tests/client/ui/toolkit_scene.h"

namespace pavrek {

inline MapCharacter personAt(int id, TilePoint tile, Direction direction = Direction::DOWN) {
  auto person = blank<MapCharacter>();
  person.name = "person" + std::to_string(id);
  person.playerId = id;
  person.coords.x = tile.x;
  person.coords.y = tile.y;
  person.direction = direction;
  person.gender = id % 2 ? Gender::MALE : Gender::FEMALE;
  person.hairStyle = 1 + id % 20;
  person.hairColor = id % 10;
  person.equipment.boots = 1;
  person.equipment.armor = 1 + id % 4;
  return person;
}

inline MapNpc npcAt(int index, int id, TilePoint tile, Direction direction = Direction::DOWN) {
  auto npc = blank<MapNpc>();
  npc.index = index;
  npc.id = id;
  npc.coords.x = tile.x;
  npc.coords.y = tile.y;
  npc.direction = direction;
  return npc;
}

inline MapItem itemAt(int uid, int id, TilePoint tile, int amount = 1) {
  auto item = blank<MapItem>();
  item.uid = uid;
  item.id = id;
  item.coords.x = tile.x;
  item.coords.y = tile.y;
  item.amount = amount;
  return item;
}

struct WorldScene : ToolkitScene {
  static constexpr int own = 1;

  WorldScene() : ToolkitScene({overheadFonts()}) {
    entities.ownPlayerId = own;
    application.layer().addActor(world);
    world->setBounds(11, 172, 618, 298);
  }
  ~WorldScene() { world->remove(); }  // before the sounds end

  void enter(const std::shared_ptr<const LoadedMap>& map) {
    entities.setMap(map);
    world->setMap(*map, {});
    driver.until([this] { return world->isReady(); });
  }
  void enter(int mapId) {
    const File file = application.files.resolve(TextUtil::format("maps/%05d.emf", mapId));
    enter(std::make_shared<LoadedMap>(readFile<MapFile>(file.readAll())));
  }
  void waitForPictures() {
    driver.until([this] { return application.assets.worker.idle(); });
  }

  MapEntities entities;
  SoundEffectPlayer sounds{application.audio(), application.assets.worker, application.files};
  MusicPlayer music{application.audio(), application.files};
  const std::shared_ptr<WorldView> world = make<WorldView>(ui, sounds, music, entities);
};

}  // namespace pavrek
