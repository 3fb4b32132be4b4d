#include "client/presenters/title_screen.h"

#include "client/desktop/client_application.h"
#include "client/presenters/account_presenter.h"
#include "client/presenters/character_presenter.h"
#include "client/presenters/login_presenter.h"
#include "client/presenters/ui_context_of.h"
#include "client/ui/menu/menu_root.h"

namespace pavrek {

TitleScreen::TitleScreen(ClientApplication& application, AssetRef<ScreenSkin>&& skin)
    : BaseScreen(application, uiContextOf(application, skin), std::move(skin)), game_(application) {
  pass_.clearColour = {0, 0, 0, 0};
}

void TitleScreen::prepareStage() {
  menu_ = make<MenuRoot>(ui);
  stage()->root()->addActor(menu_);
  const Settings& settings = game_.settings;
  const Version version = settings.version();
  menu_->mainMenu->versionLabel->setText(TextUtil::format("%s.%s.%s - %s:%s", *version.major, *version.minor,
                                                          *version.patch, settings.host(), settings.port()));
  onChange(*menu_->mainMenu->exitButton, [this] { game_.exit(); });

  Controllers& all = game_.controllers;
  disposables_ = {
      std::make_shared<LoginPresenter>(*menu_, game_.session, all.connection, all.init, all.login),
      std::make_shared<AccountPresenter>(*menu_, all.account),
      std::make_shared<CharacterPresenter>(*menu_, game_.session, all.character, all.welcome,
                                           game_.showGameScreen)};
  game_.music.playBackground(MapMusicControl::INTERRUPT_PLAY_ONCE, 1);
}

void TitleScreen::hide() {
  game_.music.playBackground(MapMusicControl::INTERRUPT_PLAY_NOTHING, 0);
  BaseScreen::hide();
}

}  // namespace pavrek
