// The player's own store at a bank vault.
#pragma once
#include <cstdint>
#include <vector>

#include "framework/listeners.h"
#include "protocol/files/tile_point.h"

namespace pavrek {

class ClientSession;

struct LockerView {
  virtual ~LockerView() = default;
  virtual void showLockerOpened() {}
  virtual void showLocker(const std::vector<ItemThreeAmount>&) {}
};

class LockerController {
public:
  explicit LockerController(ClientSession&);
  ListenerRegistry<LockerView> listeners;

  void openLocker(TilePoint);   // if there is a vault in reach
  bool canAddItem(int itemId);  // tells the listeners about gold
  void addItem(int itemId, std::int64_t amount);
  void takeItem(int itemId);  // all of them

private:
  void show(const std::vector<ItemThreeAmount>&);

  ClientSession& session_;
};

}  // namespace pavrek
