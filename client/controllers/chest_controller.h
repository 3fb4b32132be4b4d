// Chests on the map.
#pragma once
#include <cstdint>
#include <vector>

#include "framework/listeners.h"
#include "protocol/files/tile_point.h"

namespace pavrek {

class ClientSession;

struct ChestView {
  virtual ~ChestView() = default;
  virtual void showChestOpened() {}
  virtual void showChest(const std::vector<ItemThreeAmount>&) {}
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
