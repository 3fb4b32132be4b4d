#include "client/ui/toolkit/base_screen.h"

#include "client/ui/toolkit/debug_overlay.h"

namespace pavrek {

BaseScreen::BaseScreen(Application& application, const UiContext& context, AssetRef<ScreenSkin>&& loadedSkin)
    : ui(context),
      application_(application),
      skin_(std::move(loadedSkin)),
      gameStage_(application.batch(), pass_),
      debugOverlay_(make<DebugOverlay>(ui.skin, application)) {
  pass_.setDrawCallback([this] { gameStage_.draw(); });
  // These see a key before the actor that has the keyboard does.
  Actor& root = *gameStage_.root();
  onKey(
      root, Key::F9, [this] { debugOverlay_->visible = !debugOverlay_->visible; }, true);
  onKey(
      root, Key::F10, [this] { gameStage_.debug = !gameStage_.debug; }, true);
  onKey(
      root, Key::PRINT_SCREEN, [this] { ui.playSound(SoundEffect::CAMERA_SHUTTER); }, true);
}

void BaseScreen::show() {
  prepareStage();
  gameStage_.root()->addActor(debugOverlay_);
  application_.input().setProcessor(&gameStage_);
}

bool BaseScreen::render(float seconds) {
  gameStage_.act(seconds);
  return !application_.minimised() && pass_.render(application_.batch());
}

void BaseScreen::resize(int width, int height) { pass_.resize(width, height); }

void BaseScreen::hide() {
  gameStage_.root()->clearChildren();
  for (auto& disposable : disposables_) disposable.reset();
}

}  // namespace pavrek
