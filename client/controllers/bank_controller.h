// The bank: gold, and more room in the locker.
#pragma once
#include <cstdint>

#include "framework/listeners.h"

namespace pavrek {

class ClientSession;

struct BankView {  // what there is stands in SessionState::bank
  virtual ~BankView() = default;
  virtual void showBank() {}
  virtual void showBankReply() {}  // gold has moved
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
