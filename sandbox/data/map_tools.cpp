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
      int& tile = m.graphic(Ground, x, y);
      switch (own) {
        case '.': tile = tiles::Grass1 + int(scatter(x, y) % 4); break;
        case 'p': tile = tiles::Path + form; break;
        case 'w':
          tile = tiles::Water + form;
          m.spec(x, y) = TileSpec::WATER;
          break;
        case 'c': tile = tiles::Cobble; break;
        case 's': tile = tiles::Sand; break;
        case 'f': tile = tiles::Planks; break;
        case 'a': tile = tiles::Slabs; break;
        case 'o': tile = tiles::Soil; break;
        default: tile = 0;
      }
    }
}

void put(MapPlan& m, int thing, int x, int y, TileSpec spec, int shadow) {
  m.graphic(Objects, x, y) = thing;
  m.spec(x, y) = spec;
  if (shadow) m.graphic(Shadows, x, y) = shadow;
}

void putTree(MapPlan& m, int thing, int x, int y) { put(m, thing, x, y, TileSpec::WALL, shadows::Tree); }

void scatterFlowers(MapPlan& m, const Terrain& terrain) {
  for (int y = 3; y < m.height - 3; y++)
    for (int x = 3; x < m.width - 3; x++)
      if (terrain[y][x] == '.' && m.spec(x, y) == openTile && !m.graphic(Objects, x, y) &&
          scatter(x, y, 11) % 9 == 0)
        m.graphic(Objects, x, y) = things::Flowers;
}

void buildHouse(MapPlan& m, int x0, int y0, int length, int doorX, int roof) {
  for (int x = x0; x < x0 + length; x++) {
    for (int row = 0; row < 4; row++) {
      m.spec(x, y0 + row) = TileSpec::WALL;
      m.graphic(Roofs, x, y0 + row) = roof + 3 - row;
    }
    m.graphic(DownWalls, x, y0 + 3) = x == doorX        ? walls::DownDoor
                                      : (x - doorX) % 2 ? walls::DownWindow
                                                        : walls::DownPlain;
  }
  for (int row = 0; row < 4; row++)
    m.graphic(RightWalls, x0 + length - 1, y0 + 3 - row) = walls::RightGable1 + row;
  m.graphic(Overlay2, x0 + 1, y0 + 2) = overlays::Chimney;
}

void openDoor(MapPlan& m, MapPlan::Warp warp) {
  m.spec(warp.x, warp.y) = openTile;
  m.warps.push_back(warp);
}

void buildRoom(MapPlan& m, int x0, int y0, int x1, int y1, bool stone) {
  for (int x = x0; x <= x1; x++) {
    m.graphic(DownWalls, x, y0 - 1) = stone        ? (x % 4 == 2 ? walls::DownTorch : walls::DownStone)
                                      : x % 3 == 1 ? walls::DownWindow
                                                   : walls::DownPlain;
    m.spec(x, y0 - 1) = TileSpec::WALL;
  }
  for (int y = y0; y <= y1; y++) {
    m.graphic(RightWalls, x0 - 1, y) = stone        ? (y % 4 == 2 ? walls::RightTorch : walls::RightStone)
                                       : y % 3 == 1 ? walls::RightWindow
                                                    : walls::RightPlain;
    m.spec(x0 - 1, y) = TileSpec::WALL;
  }
}

}  // namespace pavrek::sandbox
