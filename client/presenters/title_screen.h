// The screen before the game.
#pragma once
#include "client/ui/toolkit/base_screen.h"

namespace pavrek {

class ClientApplication;
class MenuRoot;

class TitleScreen : public BaseScreen {
public:
  TitleScreen(ClientApplication&, AssetRef<ScreenSkin>&&);
  void hide() override;

protected:
  void prepareStage() override;

private:
  ClientApplication& game_;
  std::shared_ptr<MenuRoot> menu_;
};

}  // namespace pavrek
