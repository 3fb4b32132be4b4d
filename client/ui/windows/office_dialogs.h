// Where the town keeps its registers: marriages and divorces, and who is a citizen.
#pragma once
#include "client/ui/toolkit/paged_dialog.h"

namespace pavrek {

class MarriageDialog : public PagedDialog {
public:
  explicit MarriageDialog(const UiContext&);
  Callback<void()> onMarry, onDivorce;

protected:
  void writeTexts() override;
};

class CitizenshipDialog : public PagedDialog {
public:
  explicit CitizenshipDialog(const UiContext&);
  Callback<void()> onSleep, onSubscribe, onUnsubscribe;

protected:
  void writeTexts() override;
};

}  // namespace pavrek
