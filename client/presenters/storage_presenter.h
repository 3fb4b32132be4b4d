// Chests and the locker: what is in them, and what goes in and out.
#pragma once
#include "client/controllers/storage_controller.h"
#include "client/presenters/presenter.h"

namespace pavrek {

struct SessionState;
struct StorageWindow;

class StoragePresenter : Presenter, StorageView {
public:
  StoragePresenter(StorageController&, const SessionState&, HudRoot&);

private:
  void showStorageOpened() override;
  void showStorage() override;
  void askToAdd(int itemId);

  StorageController& controller_;
  const SessionState& state_;
  const std::shared_ptr<StorageWindow> chest_, locker_;
};

}  // namespace pavrek
