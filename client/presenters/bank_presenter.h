// The bank: its window, and the questions before gold moves.
#pragma once
#include "client/controllers/bank_controller.h"
#include "client/presenters/presenter.h"

namespace pavrek {

struct BankState;
struct BankWindow;

class BankPresenter : Presenter, BankView {
public:
  BankPresenter(BankController&, const BankState&, HudRoot&);

private:
  void showBank() override;
  void showBankReply() override;
  void deposit();
  void withdraw();
  void upgradeLocker();

  BankController& controller_;
  const BankState& bank_;
  const std::shared_ptr<BankWindow> window_;
};

}  // namespace pavrek
