#include "client/ui/toolkit/base_screen.h"

#include "client/ui/toolkit/debug_overlay.h"

namespace pavrek {

BaseScreen::BaseScreen(Application& application, const UiContext& context, AssetRef<ScreenSkin>&& loadedSkin)
    : ui(context),
      application(application),
      skin(std::move(loadedSkin)),
      gameStage(640, 480, application.batch(), pass),
      debugOverlay(make<DebugOverlay>(ui.skin, application)) {
  pass.setDrawCallback([this] { gameStage.draw(); });
  // Whatever has the keyboard, these see the key first.
  Actor& root = *gameStage.root();
  onKey(
      root, Key::F9, [this] { debugOverlay->visible = !debugOverlay->visible; }, true);
  onKey(
      root, Key::F10, [this] { gameStage.debug = !gameStage.debug; }, true);
  onKey(
      root, Key::PrintScreen, [this] { ui.playSound(SoundEffect::CAMERA_SHUTTER); }, true);
}

void BaseScreen::show() {
  prepareStage();
  gameStage.root()->addActor(debugOverlay);
  application.input().setProcessor(&gameStage);
}

void BaseScreen::render(float seconds) {
  gameStage.act(seconds);
  if (!application.minimised()) pass.render(application.batch());
}

void BaseScreen::resize(int width, int height) { pass.resize(width, height); }

void BaseScreen::hide() {
  gameStage.root()->clearChildren();
  for (auto& disposable : disposables) disposable.reset();
}

}  // namespace pavrek
