// The line below the game that says for a few seconds what just happened, and the time of day beside it.
#pragma once
#include "client/ui/toolkit/ui_context.h"
#include "framework/label.h"
#include "framework/table.h"

namespace pavrek {

class StatusBar : public Table {
public:
  explicit StatusBar(const UiContext&);
  void show(UiText title, UiText message);
  void showText(UiText title, const std::string& message);
  void showRaw(const std::string& title, const std::string& message);

private:
  const UiContext& ui_;
  const std::shared_ptr<Label> label_;
};

}  // namespace pavrek
