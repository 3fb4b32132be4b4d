// What a character owns, for the staff: carried, in the locker and in the bank.
#pragma once
#include "client/ui/toolkit/dialog_window.h"
#include "protocol/packets/server/admin.h"

namespace pavrek {

struct BankAccountDialog : DialogWindow {
  explicit BankAccountDialog(const UiContext&);
  void show(const AdminInteractListServerPacket&);
};

}  // namespace pavrek
