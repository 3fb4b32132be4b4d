#include "client/controllers/bank_controller.h"

#include <algorithm>

#include "client/net/client_session.h"
#include "client/state/notice.h"
#include "client/state/session_state.h"
#include "protocol/packets/client/services.h"
#include "protocol/packets/client/storage.h"
#include "protocol/packets/server/storage.h"

namespace pavrek {

BankController::BankController(ClientSession& session) : session_(session) {
  session.on<BankOpenServerPacket>([this, &session](const auto& packet) {
    session.state().sessionId = packet.sessionId;
    session.state().bank = {.goldInBank = packet.goldBank, .lockerUpgrades = packet.lockerUpgrades};
    listeners.notifyListeners(&BankView::showBank);
  });
  session.on<BankReplyServerPacket>([this, &session](const auto& packet) {
    session.state().bank.goldInBank = packet.goldBank;
    session.state().inventory.setGold(packet.goldInventory);
    listeners.notifyListeners(&BankView::showBankReply);
  });
  session.on<LockerBuyServerPacket>([this, &session](const auto& packet) {
    session.state().inventory.setGold(packet.goldAmount);
    session.state().bank.lockerUpgrades = packet.lockerUpgrades;
    session_.tell(Notice::LOCKER_UPGRADED);
  });
}

std::int64_t BankController::mostToDeposit() const {
  const SessionState& state = session_.state();
  return std::clamp<std::int64_t>(mostGold - state.bank.goldInBank, 0, state.inventory.getAmount(goldId));
}

std::int64_t BankController::mostToWithdraw() const {
  const SessionState& state = session_.state();
  return std::clamp<std::int64_t>(mostGold - state.inventory.getAmount(goldId), 0, state.bank.goldInBank);
}

void BankController::depositGold(std::int64_t amount) {
  if (amount < 1 || amount > mostToDeposit()) return;
  session_.send(
      BankAddClientPacket{.amount = amount, .sessionId = static_cast<int>(session_.state().sessionId)});
}

void BankController::withdrawGold(std::int64_t amount) {
  if (amount < 1) return;
  session_.send(
      BankTakeClientPacket{.amount = amount, .sessionId = static_cast<int>(session_.state().sessionId)});
}

void BankController::upgradeLocker() {
  const SessionState& state = session_.state();
  if (state.bank.lockerUpgrades >= mostUpgrades) return;
  if (!state.inventory.carries(goldId, upgradePrice(state.bank.lockerUpgrades))) {
    return session_.tell(Notice::NOT_ENOUGH_GOLD);
  }
  session_.send(LockerBuyClientPacket{});
}

}  // namespace pavrek
