// The bank: gold, and more room in the locker.
#pragma once
#include <cstdint>

#include "framework/listeners.h"

namespace pavrek {

class ClientSession;

struct BankView {  // what there is stands in SessionState::bank
  virtual ~BankView() = default;
  virtual void showBank() = 0;
  virtual void showBankReply() = 0;  // gold has moved
  virtual void showLockerUpgraded() = 0;
  virtual void showUpgradeNotEnoughGold() = 0;
};

class BankController {
public:
  explicit BankController(ClientSession&);
  ListenerRegistry<BankView> listeners;

  void depositGold(std::int64_t amount);
  void withdrawGold(std::int64_t amount);
  void upgradeLocker();

private:
  ClientSession& session_;
};

}  // namespace pavrek
