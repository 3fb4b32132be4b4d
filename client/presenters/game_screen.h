// The game itself: the world in its frame, with everything that the player can open around it.
#pragma once
#include "client/ui/toolkit/base_screen.h"

namespace pavrek {

class ClientApplication;

// Made when the player has entered the game and the skin of `styles` has arrived:
//
//   skin = game.assets.skins.request(&GameScreen::styles, [&](ScreenSkin&) {
//     game.setScreen(std::make_shared<GameScreen>(game, std::move(skin)));
//   });
class GameScreen : public BaseScreen {
public:
  static const StyleList styles;

  GameScreen(ClientApplication&, AssetRef<ScreenSkin>&&);

protected:
  void prepareStage() override;

private:
  ClientApplication& game;
};

}  // namespace pavrek
