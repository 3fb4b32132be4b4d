#include "client/controllers/bank_controller.h"

#include "client/controllers/carrying.h"
#include "client/net/client_session.h"
#include "client/state/notice.h"
#include "protocol/packets/client/services.h"
#include "protocol/packets/client/storage.h"
#include "protocol/packets/server/storage.h"

namespace pavrek {

namespace {

constexpr int mostUpgrades = 7, upgradePrice = 1000;  // for the first; each further one costs so much more

}  // namespace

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

void BankController::depositGold(std::int64_t amount) {
  const SessionState& state = session_.state();
  if (!canGive(state, goldId, amount)) return;
  session_.send(BankAddClientPacket{.amount = amount, .sessionId = static_cast<int>(state.sessionId)});
}

void BankController::withdrawGold(std::int64_t amount) {
  if (amount < 1) return;
  session_.send(
      BankTakeClientPacket{.amount = amount, .sessionId = static_cast<int>(session_.state().sessionId)});
}

void BankController::upgradeLocker() {
  const SessionState& state = session_.state();
  if (state.bank.lockerUpgrades >= mostUpgrades) return;
  if (!state.inventory.carries(goldId, upgradePrice * (1 + state.bank.lockerUpgrades))) {
    return session_.tell(Notice::NOT_ENOUGH_GOLD);
  }
  session_.send(LockerBuyClientPacket{});
}

}  // namespace pavrek
