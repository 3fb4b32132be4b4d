#include "client/presenters/settings_presenter.h"

#include "client/ui/hud/hud_root.h"
#include "client/ui/hud/settings_panel.h"
#include "client/ui/hud/side_panel_host.h"

namespace pavrek {

SettingsPresenter::SettingsPresenter(Settings& settings, HudRoot& hud) : Presenter(hud), settings_(settings) {
  hud.sidePanelHost->settingsPanel->onChoose = [&settings](Setting setting, int choice) {
    settings.set(setting, choice);
  };
  listenTo(settings.listeners, *this);
}

void SettingsPresenter::settingChanged(Setting setting) {
  hud_.sidePanelHost->settingsPanel->row(setting).setValue(settings_.get(setting));
}

}  // namespace pavrek
