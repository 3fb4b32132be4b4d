#include "client/presenters/title_screen.h"

#include "client/core/client_application.h"
#include "client/presenters/account_presenter.h"
#include "client/presenters/character_presenter.h"
#include "client/presenters/login_presenter.h"
#include "client/presenters/ui_context_of.h"
#include "client/ui/menu/menu_root.h"

namespace pavrek {

TitleScreen::TitleScreen(ClientApplication& application, AssetRef<ScreenSkin>&& skin)
    : BaseScreen(application, uiContextOf(application, skin), std::move(skin)), game(application) {
  pass.clearColour = {0, 0, 0, 0};
}

void TitleScreen::prepareStage() {
  menu = make<MenuRoot>(ui);
  stage()->root()->addActor(menu);
  const Settings& settings = game.settings;
  const Version version = settings.version();
  menu->mainMenu->versionLabel->setText(TextUtil::format("%s.%s.%s - %s:%s", *version.major, *version.minor,
                                                         *version.patch, settings.host(), settings.port()));
  onChange(*menu->mainMenu->exitButton, [this] { game.exit(); });

  Controllers& all = game.controllers;
  disposables = {std::make_shared<LoginPresenter>(*menu, game.session, all.connection, all.init, all.login),
                 std::make_shared<AccountPresenter>(*menu, all.account),
                 std::make_shared<CharacterPresenter>(*menu, game.session, all.character, all.welcome,
                                                      game.showGameScreen)};
  game.music.play(MusicKind::MFX, MapMusicControl::INTERRUPT_PLAY_ONCE, 1);
}

void TitleScreen::hide() {
  game.music.play(MusicKind::MFX, MapMusicControl::INTERRUPT_PLAY_NOTHING, 0);
  BaseScreen::hide();
}

}  // namespace pavrek
