#include <algorithm>
#include <utility>

#include "sandbox/data/art/noise.h"
#include "sandbox/data/map_tools.h"

namespace pavrek::sandbox {
namespace {

using protocol::TileSpec;
using namespace things;

constexpr int lostKey = 9;  // nobody has it

Terrain townTerrain() {
  Terrain t(40, std::string(40, '.'));
  fillArea(t, 1, 20, 38, 21, 'p');
  fillArea(t, 20, 14, 21, 37, 'p');
  fillArea(t, 16, 16, 25, 25, 'a');  // the square: four fields of cobbles between slabs
  for (int x : {17, 22})
    for (int y : {17, 22}) fillArea(t, x, y, x + 2, y + 2, 'c');
  fillArea(t, 19, 14, 20, 15, 'p');
  fillArea(t, 28, 10, 34, 15, 'w');
  fillArea(t, 30, 9, 33, 16, 'w');
  fillArea(t, 27, 12, 35, 13, 'w');
  fillArea(t, 29, 17, 33, 17, 's');
  fillArea(t, 28, 28, 34, 34, 's');
  fillArea(t, 22, 30, 28, 30, 'p');
  fillArea(t, 7, 31, 20, 31, 'p');
  fillArea(t, 10, 19, 10, 19, 'p');  // to the doors of the houses
  fillArea(t, 10, 28, 10, 30, 'p');
  fillArea(t, 13, 26, 19, 26, 'p');
  fillArea(t, 30, 25, 32, 25, 'p');
  fillArea(t, 7, 9, 12, 12, 'o');  // the cabbage patch
  return t;
}

// The forest around the town; its outermost ring cannot be entered.
void plantForest(MapPlan& m, const Terrain& terrain) {
  for (int y = 0; y < m.height; y++)
    for (int x = 0; x < m.width; x++) {
      const int depth = std::min({x, m.width - 1 - x, y, m.height - 1 - y});
      if (depth == 0) m.spec(x, y) = TileSpec::EDGE;
      const bool road = y == 20 || y == 21 || ((x == 20 || x == 21) && y > 20);
      if (road || terrain[y][x] != '.' || (depth == 0 && scatter(x, y, 5) % 4 == 0)) continue;
      if (depth >= 4 || (depth >= 2 && scatter(x, y, 6) % 3)) continue;
      const int kind = scatter(x, y, 7) % 9;
      putTree(m, kind < 4 ? OAK : kind < 6 ? OAK2 : kind < 8 ? PINE : AUTUMN_TREE, x, y);
      if (depth == 0) m.spec(x, y) = TileSpec::EDGE;
    }
}

void buildHouses(MapPlan& m) {
  buildHouse(m, 17, 10, 6, 19);  // the inn
  openDoor(m, {19, 13, 5, 6, 10, 0, 1});
  m.graphic(OVERLAY1, 21, 13) = overlays::INN_SIGN;
  buildHouse(m, 8, 15, 5, 10, roofs::STRAW);  // over the cellar
  openDoor(m, {10, 18, 4, 3, 9, 0, 1});
  m.graphic(OVERLAY1, 9, 18) = overlays::IVY;
  buildHouse(m, 8, 24, 5, 10, roofs::SLATE);  // with a second way into the cellar in its side wall
  openDoor(m, {10, 27, 4, 8, 9, 0, lostKey});
  m.graphic(RIGHT_WALLS, 12, 26) = walls::RIGHT_GABLE_DOOR;
  openDoor(m, {12, 26, 4, 8, 9, 0, 2});
  buildHouse(m, 29, 21, 5, 31, roofs::SLATE);  // a closed shop; its stall stands outside
  openDoor(m, {31, 24, 1, 31, 25, 0, lostKey});
}

void furnishSquare(MapPlan& m) {
  put(m, WELL, 18, 18);
  put(m, BOARD, 23, 17, TileSpec::BOARD1);
  put(m, BOARD, 25, 19, TileSpec::BOARD2);
  put(m, JUKEBOX, 16, 17, TileSpec::JUKEBOX);
  put(m, VAULT, 16, 22, TileSpec::BANK_VAULT);
  put(m, STATUE, 23, 23);
  for (auto [x, y] : {std::pair{16, 25}, {25, 25}, {16, 20}, {22, 15}}) put(m, LAMP, x, y);
  put(m, CHAIR_DOWN, 17, 22, TileSpec::CHAIR_DOWN, 0);
  put(m, CHAIR_RIGHT, 18, 22, TileSpec::CHAIR_RIGHT, 0);
  put(m, CHAIR_LEFT, 17, 24, TileSpec::CHAIR_LEFT, 0);
  put(m, CHAIR_UP, 18, 24, TileSpec::CHAIR_UP, 0);
  put(m, STOOL, 24, 22, TileSpec::CHAIR_ALL, 0);
  put(m, STOOL, 20, 24, TileSpec::CHAIR_DOWN_RIGHT, 0);
  put(m, STOOL, 21, 24, TileSpec::CHAIR_UP_LEFT, 0);
  for (auto [x, y] : {std::pair{18, 16}, {24, 16}, {25, 23}, {18, 25}, {23, 25}}) put(m, FLOWER_TUB, x, y);
  m.graphic(OVERLAY2, 20, 17) = overlays::GARLAND;
  put(m, SIGN, 22, 19);
}

void furnishStreets(MapPlan& m) {
  put(m, COUNTER, 27, 26);
  m.graphic(TOP, 27, 26) = tiles::AWNING;
  for (auto [x, y] : {std::pair{28, 25}, {23, 12}}) put(m, BARREL, x, y);
  for (auto [x, y] : {std::pair{28, 26}, {23, 11}}) put(m, CRATE, x, y);
  for (auto [x, y] : {std::pair{14, 23}, {14, 25}, {35, 17}}) put(m, CHEST, x, y, TileSpec::CHEST);
  m.chests = {{14, 23, 0, 2, 5}, {14, 25, 3, 98, 1}, {35, 17, lostKey, 1, 1000}};
  for (auto [x, y] : {std::pair{36, 19}, {3, 19}, {26, 31}}) put(m, SIGN, x, y);
  m.signs = {{22, 19, "Willowmere", "Inn to the north, pond to the east, arena to the south."},
             {36, 19, "The Old Field", "Players may attack each other there."},
             {3, 19, "For heroes", "Come back at level 50."},
             {26, 31, "", "Arena"},
             {18, 18, "Well", "The water is fresh and cold."}};
  put(m, ANVIL, 14, 20);
  put(m, ALTAR, 14, 30);
  for (int x : {12, 14, 16}) put(m, GRAVE, x, 33);
  put(m, SPIKES, 23, 28, TileSpec::SPIKES, 0);
  put(m, SPIKES, 24, 28, TileSpec::TIMED_SPIKES, 0);
  put(m, SPIKES, 25, 28, TileSpec::HIDDEN_SPIKES, 0);
  m.spec(15, 31) = TileSpec::NPC_BOUNDARY;
}

void layPond(MapPlan& m) {
  for (auto [x, y] : {std::pair{27, 11}, {36, 13}, {29, 9}, {34, 16}, {28, 16}})
    put(m, REEDS, x, y, TileSpec::WALL, 0);
  m.spec(31, 12) = TileSpec::AMBIENT_SOURCE;
  m.spec(31, 17) = TileSpec::JUMP;
}

// A fenced court of sand with two gates. Once a round has begun, the client asks players on the inner 5 x 5
// tiles to leave.
void buildArena(MapPlan& m) {
  for (int k = 28; k <= 34; k++) {
    m.graphic(DOWN_WALLS, k, 27) = walls::DOWN_FENCE;
    m.graphic(RIGHT_WALLS, 34, k) = walls::RIGHT_FENCE;
    m.spec(k, 27) = m.spec(35, k) = TileSpec::WALL;
    if (k != 31) {
      m.graphic(DOWN_WALLS, k, 34) = walls::DOWN_FENCE;
      m.spec(k, 35) = TileSpec::WALL;
    }
    if (k != 30) {
      m.graphic(RIGHT_WALLS, 27, k) = walls::RIGHT_FENCE;
      m.spec(27, k) = TileSpec::WALL;
    }
  }
  for (int y = 29; y <= 33; y++)
    for (int x = 29; x <= 33; x++) m.spec(x, y) = TileSpec::ARENA;
}

void plantGardens(MapPlan& m, const Terrain& terrain) {
  for (int y = 9; y <= 12; y++)
    for (int x = 7; x <= 12; x++)
      if (y % 2 || x == 12) put(m, CABBAGES, x, y, TileSpec::WALL, 0);
  for (auto [x, y] : {std::pair{14, 10}, {5, 11}, {24, 33}}) put(m, HAY, x, y);
  put(m, BUSH, 6, 22, TileSpec::FAKE_WALL, 0);
  for (auto [x, y] : {std::pair{15, 15}, {26, 15}, {13, 28}, {24, 27}, {6, 13}, {26, 9}, {24, 8}, {15, 9}})
    put(m, BUSH, x, y, TileSpec::WALL, 0);
  for (auto [x, y] : {std::pair{5, 8},
                      {11, 7},
                      {14, 5},
                      {26, 5},
                      {34, 6},
                      {5, 34},
                      {17, 36},
                      {25, 35},
                      {36, 24},
                      {4, 28},
                      {26, 18}})
    putTree(m, scatter(x, y) % 3 ? OAK : AUTUMN_TREE, x, y);
  scatterFlowers(m, terrain);
}

}  // namespace

MapPlan townMap() {
  MapPlan m(1, "Willowmere", 40, 40, tiles::GRASS1);
  m.music = 2;
  m.ambientSound = 64;
  const Terrain terrain = townTerrain();
  layTerrain(m, terrain);
  plantForest(m, terrain);
  buildHouses(m);
  furnishSquare(m);
  furnishStreets(m);
  layPond(m);
  buildArena(m);
  plantGardens(m, terrain);
  for (int y : {20, 21}) {
    m.warps.push_back({38, y, 2, 2, 28 + y - 20});
    m.warps.push_back({1, y, 2, 2, 4, 50});
  }
  m.npcs = {{18, 32, 17},      {1, 21, 27, true}, {2, 25, 29, true}, {3, 18, 35, true}, {4, 27, 27},
            {5, 20, 15},       {6, 17, 21},       {7, 24, 21},       {8, 20, 18},       {9, 14, 31},
            {10, 24, 25},      {11, 15, 19},      {12, 30, 17},      {2, 25, 32, true}, {13, 31, 7, true},
            {13, 27, 6, true}, {13, 5, 26, true}};
  return m;
}

}  // namespace pavrek::sandbox
