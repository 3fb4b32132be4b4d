#include "client/net/player_files.h"

#include <charconv>
#include <map>
#include <optional>

#include "client/core/data_files.h"
#include "client/core/text_util.h"
#include "client/net/client_session.h"
#include "client/state/session_state.h"

namespace pavrek {

namespace {

constexpr const char *relationsName = ".players.properties", *itemsName = ".inventory.%s.properties",
                     *spellsName = ".skills.%s.properties";
constexpr int isFriend = 0, isIgnored = 1;

// Places by the ids of what lies there.
using Places = std::map<int, int>;

// None: the character's name would leave the folder.
std::optional<File> fileOf(const ClientSession& session, const char* pattern) {
  const std::string& name = session.state().player.name;
  if (!isPlainFileName(name)) return {};
  return session.files.configFile(TextUtil::format(pattern, name));
}

Places readPlaces(const std::optional<File>& file) {
  Places places;
  PropertiesStore store;
  if (file) store.load(*file);
  for (const auto& [key, value] : store.properties) {
    constexpr int notANumber = -2;
    int id = 0;
    const int place = store.getInt(key, notANumber);
    const auto [end, error] = std::from_chars(key.data(), key.data() + key.size(), id);
    if (error == std::errc{} && end == key.data() + key.size() && place != notANumber) places[id] = place;
  }
  return places;
}

void writePlaces(const std::optional<File>& file, const Places& places) {
  PropertiesStore store;
  for (const auto& [id, place] : places) store.setInt(std::to_string(id), place);
  if (file) store.save(*file);
}

void loadRelations(const ClientSession& session) {
  PropertiesStore store;
  store.load(session.files.configFile(relationsName));
  for (const auto& [name, relation] : store.properties) {
    const int number = store.getInt(name, -1);
    if (number == isFriend) session.state().relations.addFriend(name);
    if (number == isIgnored) session.state().relations.addIgnored(name);
  }
}

// All or nothing: an item that the file does not know would land between the others.
void arrangeItems(const ClientSession& session, const Places& places) {
  InventoryModel& inventory = session.state().inventory;
  InventoryModel arranged(session.tables);
  for (const bool hadRoom : {true, false}) {
    for (const auto& [id, entry] : inventory.entries()) {
      const auto place = places.find(id);
      if (place == places.end() || place->second < -1 || place->second >= InventoryModel::slots) return;
      if (hadRoom == (place->second >= 0)) arranged.set(id, entry.amount, place->second);
    }
  }
  inventory.copyFrom(arranged);
}

}  // namespace

void loadPlayerFiles(ClientSession& session) {
  loadRelations(session);
  arrangeItems(session, readPlaces(fileOf(session, itemsName)));
  for (const auto& [spell, slot] : readPlaces(fileOf(session, spellsName))) {
    session.state().spells.assignSlot(spell, slot);
  }
}

void savePlayerFiles(const ClientSession& session) {
  const SessionState& state = session.state();
  PropertiesStore relations;
  for (const std::string& name : state.relations.friends()) relations.setInt(name, isFriend);
  for (const std::string& name : state.relations.ignored()) relations.setInt(name, isIgnored);
  relations.save(session.files.configFile(relationsName));

  Places items, spells;
  for (const auto& [id, entry] : state.inventory.entries()) items[id] = entry.slot;
  for (int slot = 0; slot < SpellBookModel::slotCount; slot++) {
    if (const int spell = state.spells.slots()[slot]) spells[spell] = slot;
  }
  writePlaces(fileOf(session, itemsName), items);
  writePlaces(fileOf(session, spellsName), spells);
}

}  // namespace pavrek
