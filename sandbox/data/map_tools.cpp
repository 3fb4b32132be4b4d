#include "sandbox/data/map_tools.h"

#include <algorithm>

#include "sandbox/data/art/noise.h"

namespace pavrek::sandbox {

using protocol::TileSpec;

void fillArea(Terrain& terrain, int x0, int y0, int x1, int y1, char letter) {
  for (int y = y0; y <= y1; y++)
    for (int x = x0; x <= x1; x++) terrain[y][x] = letter;
}

void layTerrain(MapPlan& m, const Terrain& terrain) {
  const auto at = [&](int x, int y) {
    return terrain[std::clamp(y, 0, m.height - 1)][std::clamp(x, 0, m.width - 1)];
  };
  for (int y = 0; y < m.height; y++)
    for (int x = 0; x < m.width; x++) {
      const char own = at(x, y);
      const auto differs = [&](int nx, int ny) {
        const char other = at(nx, ny);
        return other != own && !(own == 'p' && (other == 'c' || other == 's' || other == 'a'));
      };
      const int form =
          differs(x, y - 1) | differs(x + 1, y) << 1 | differs(x, y + 1) << 2 | differs(x - 1, y) << 3;
      int& tile = m.graphic(GROUND, x, y);
      switch (own) {
        case '.': tile = tiles::GRASS1 + static_cast<int>(scatter(x, y) % 4); break;
        case 'p': tile = tiles::PATH + form; break;
        case 'w':
          tile = tiles::WATER + form;
          m.spec(x, y) = TileSpec::WATER;
          break;
        case 'c': tile = tiles::COBBLE; break;
        case 's': tile = tiles::SAND; break;
        case 'f': tile = tiles::PLANKS; break;
        case 'a': tile = tiles::SLABS; break;
        case 'o': tile = tiles::SOIL; break;
        default: tile = 0;
      }
    }
}

void put(MapPlan& m, int thing, int x, int y, TileSpec spec, int shadow) {
  m.graphic(OBJECTS, x, y) = thing;
  m.spec(x, y) = spec;
  if (shadow) m.graphic(SHADOWS, x, y) = shadow;
}

void putTree(MapPlan& m, int thing, int x, int y) { put(m, thing, x, y, TileSpec::WALL, shadows::TREE); }

void scatterFlowers(MapPlan& m, const Terrain& terrain) {
  for (int y = 3; y < m.height - 3; y++)
    for (int x = 3; x < m.width - 3; x++)
      if (terrain[y][x] == '.' && m.spec(x, y) == openTile && !m.graphic(OBJECTS, x, y) &&
          scatter(x, y, 11) % 9 == 0)
        m.graphic(OBJECTS, x, y) = things::FLOWERS;
}

void buildHouse(MapPlan& m, int x0, int y0, int length, int doorX, int roof) {
  for (int x = x0; x < x0 + length; x++) {
    for (int row = 0; row < 4; row++) {
      m.spec(x, y0 + row) = TileSpec::WALL;
      m.graphic(ROOFS, x, y0 + row) = roof + 3 - row;
    }
    m.graphic(DOWN_WALLS, x, y0 + 3) = x == doorX        ? walls::DOWN_DOOR
                                       : (x - doorX) % 2 ? walls::DOWN_WINDOW
                                                         : walls::DOWN_PLAIN;
  }
  for (int row = 0; row < 4; row++)
    m.graphic(RIGHT_WALLS, x0 + length - 1, y0 + 3 - row) = walls::RIGHT_GABLE1 + row;
  m.graphic(OVERLAY2, x0 + 1, y0 + 2) = overlays::CHIMNEY;
}

void openDoor(MapPlan& m, MapPlan::Warp warp) {
  m.spec(warp.x, warp.y) = openTile;
  m.warps.push_back(warp);
}

void buildRoom(MapPlan& m, int x0, int y0, int x1, int y1, bool stone) {
  for (int x = x0; x <= x1; x++) {
    m.graphic(DOWN_WALLS, x, y0 - 1) = stone        ? (x % 4 == 2 ? walls::DOWN_TORCH : walls::DOWN_STONE)
                                       : x % 3 == 1 ? walls::DOWN_WINDOW
                                                    : walls::DOWN_PLAIN;
    m.spec(x, y0 - 1) = TileSpec::WALL;
  }
  for (int y = y0; y <= y1; y++) {
    m.graphic(RIGHT_WALLS, x0 - 1, y) = stone        ? (y % 4 == 2 ? walls::RIGHT_TORCH : walls::RIGHT_STONE)
                                        : y % 3 == 1 ? walls::RIGHT_WINDOW
                                                     : walls::RIGHT_PLAIN;
    m.spec(x0 - 1, y) = TileSpec::WALL;
  }
}

}  // namespace pavrek::sandbox
