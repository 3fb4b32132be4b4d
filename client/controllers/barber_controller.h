// The barber.
#pragma once
#include <optional>
#include <utility>

#include "framework/listeners.h"

namespace pavrek {

class ClientSession;

struct BarberView {
  virtual ~BarberView() = default;
  virtual void showBarberWindow() {}
  virtual void showHaircutDone() {}
};

class BarberController {
public:
  explicit BarberController(ClientSession&);
  ListenerRegistry<BarberView> listeners;

  static constexpr int lastHairStyle = 20, lastHairColour = 9;  // they begin with 0

  int haircutPrice() const;
  bool canPayHaircut() const;
  void buyHaircut(int hairStyle, int hairColor);

private:
  ClientSession& session_;
  std::optional<std::pair<int, int>> ordered_;  // style and colour, since the visit began
};

}  // namespace pavrek
