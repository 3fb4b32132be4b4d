// Chests on the map.
#pragma once
#include <cstdint>
#include <vector>

#include "client/controllers/carrying.h"
#include "protocol/files/tile_point.h"

namespace pavrek {

class ClientSession;

struct ChestView : CarryView {
  virtual void showChestOpened() = 0;
  virtual void showChest(const std::vector<ItemThreeAmount>&) = 0;
  virtual void showChestLocked(int keyItemId) = 0;  // 0: no item opens it
  virtual void showChestBroken() = 0;
  virtual void showChestFull() = 0;
  virtual void showLoreItem() = 0;  // which stays with its owner
};

class ChestController {
public:
  explicit ChestController(ClientSession&);
  ListenerRegistry<ChestView> listeners;

  void openChest(TilePoint);    // if there is one in reach
  bool canAddItem(int itemId);  // tells the listeners of an item that cannot be given away
  void addItem(int itemId, std::int64_t amount);
  void takeItem(int itemId);  // all of them

private:
  void show(const std::vector<ItemThreeAmount>&);

  ClientSession& session_;
};

}  // namespace pavrek
