// The options that the player can change in the game.
#pragma once
#include "client/core/settings.h"
#include "client/presenters/presenter.h"

namespace pavrek {

class SettingsPresenter : Presenter, SettingsListener {
public:
  SettingsPresenter(Settings&, HudRoot&);

private:
  void settingChanged(Setting) override;

  const Settings& settings_;
};

}  // namespace pavrek
