// The context that the screens of the program give to their windows.
#pragma once
#include "client/desktop/client_application.h"
#include "client/ui/toolkit/ui_context.h"

namespace pavrek {

inline UiContext uiContextOf(ClientApplication& game, const AssetRef<ScreenSkin>& skin) {
  return {skin.get()->skin, game.texts, [&game](SoundEffect sound) { game.sounds.play(sound); }, game.assets,
          game.session.tables};
}

}  // namespace pavrek
