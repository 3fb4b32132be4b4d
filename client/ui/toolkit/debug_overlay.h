// Figures about the program itself, in the upper left corner.
#pragma once
#include "client/ui/toolkit/ui_context.h"
#include "framework/application.h"
#include "framework/label.h"
#include "framework/table.h"

namespace pavrek {

class DebugOverlay : public Table {  // hidden at first
public:
  DebugOverlay(const Skin&, const Application&);
  void act(float seconds) override;

private:
  const Application& application_;
  const std::shared_ptr<Label> figures_;
};

}  // namespace pavrek
