// Graphic numbers of the map pictures; the id of a bitmap in its library is its number + 100.
#pragma once

namespace pavrek::sandbox {

namespace tiles {
enum Tile {
  Grass1 = 1,
  Grass2,
  Grass3,
  Grass4,
  Cobble,
  Planks,
  Slabs,
  Sand,
  Void,
  Carpet,
  Awning,
  Soil,
  // the following 16 forms tell the sides on which other ground begins:
  // 1 at (x, y - 1), 2 at (x + 1, y), 4 at (x, y + 1), 8 at (x - 1, y)
  Path = 20,
  Water = 40
};
}  // namespace tiles

namespace things {
enum Thing {
  Oak = 1,
  Oak2,
  AutumnTree,
  Pine,
  Bush,
  Flowers,
  Rock,
  Barrel,
  Crate,
  Well,
  Board,
  Jukebox,
  Sign,
  Chest,
  Vault,
  ChairDown,
  ChairLeft,
  ChairRight,
  ChairUp,
  Stool,
  Table,
  Lamp,
  Spikes,
  Statue,
  Anvil,
  Bed,
  Shelf,
  Altar,
  Counter,
  Reeds,
  Grave,
  Hay,
  Cabbages,
  FlowerTub,
  Fireplace,
  End
};
}  // namespace things

namespace walls {  // a door's open picture has the next number
enum Wall {
  DownPlain = 1,
  DownWindow,
  DownDoor,
  DownDoorOpen,
  RightPlain,
  RightWindow,
  RightDoor,
  RightDoorOpen,
  RightGable1,
  RightGable2,
  RightGable3,
  RightGable4,
  DownStone,
  RightStone,
  DownTorch,
  RightTorch,
  DownFence,
  RightFence,
  RightGableDoor,
  RightGableDoorOpen,
  End
};
}  // namespace walls

namespace roofs {
// four rows from the front to the back, in each colour
enum Roof { Red = 1, Slate = 5, Straw = 9, End = 13 };
}  // namespace roofs

namespace overlays {
enum Overlay { InnSign = 1, Ivy, Garland, Chimney, End };
}

namespace shadows {
enum Shadow { Small = 1, Tree, End };
}

}  // namespace pavrek::sandbox
