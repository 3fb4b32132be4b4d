#include "client/ui/hud/hud_root.h"

#include "client/ui/hud/character_menu.h"
#include "client/ui/hud/side_panel_host.h"
#include "client/ui/hud/status_panel.h"
#include "client/ui/toolkit/hud_cover_layer.h"
#include "client/ui/toolkit/icons.h"
#include "client/ui/toolkit/status_bar.h"
#include "client/world/world_view.h"
#include "framework/graphics.h"
#include "framework/image.h"
#include "framework/stage.h"

namespace pavrek {

HudRoot::HudRoot(const UiContext& ui, SoundEffectPlayer& sounds, MusicPlayer& music,
                 const MapEntities& entities)
    : ui(ui),
      statusPanel(make<StatusPanel>(ui)),
      sidePanelHost(make<SidePanelHost>(ui)),
      world(make<WorldView>(ui, sounds, music, entities)),
      characterMenu(make<CharacterMenu>(ui, *world)),
      windowLayer(make<Actor>()),
      covers(make<HudCoverLayer>()),
      topLayer(make<Actor>()),
      keys(std::make_shared<KeyBindings>()),
      dialogs(ui, windowLayer),
      indicators_(make<Group>(Group::HORIZONTAL)),
      worldArea_(groupOf(Group::LAYERS, {world, indicators_, windowLayer, covers})) {
  name = "HudRoot";
  setBackground(ui.skin.drawable("Hud"));
  for (const ActorPtr& part :
       std::initializer_list<ActorPtr>{worldArea_, statusPanel, sidePanelHost, topLayer})
    addActor(part);
  windowLayer->touchable = topLayer->touchable = Touchable::CHILDREN_ONLY;
  world->setCharacterMenu(characterMenu, [this](int playerId) { characterMenu->playerId = playerId; });
  onHover(*statusPanel->exitPanel->cornerButton,
          [this] { statusBar().show(UiText::BUTTON, UiText::BUTTON_OVER_EXIT_GAME); });

  indicators_->name = "indicators";
  indicators_->touchable = Touchable::DISABLED;
  indicators_->align = indicators_->crossAlign = Align::BOTTOM | Align::LEFT;
  indicators_->space = 2;
  indicators_->pad = {3, 3, 3, 3};
  for (const auto kind :
       {IndicatorKind::WEAPON, IndicatorKind::SHIELD, IndicatorKind::SKILL, IndicatorKind::PK}) {
    const auto picture = indicatorPictures_.emplace_back(make<Image>(iconOf(ui.skin, kind)));
    picture->colour.a = 0.5f;
    picture->visible = false;
  }
}

StatusBar& HudRoot::statusBar() const { return *sidePanelHost->statusBar; }

void HudRoot::setIndicator(IndicatorKind kind, bool shown) {
  indicatorPictures_[static_cast<std::size_t>(kind)]->visible = shown;
  indicators_->clearChildren();
  for (const ActorPtr& picture : indicatorPictures_) {
    if (picture->visible) indicators_->addActor(picture);
  }
}

void HudRoot::layout() {
  constexpr float sidePanelHeight = 172, frame = 11, worldWidth = 618, worldHeight = 298;
  worldArea_->place(frame, sidePanelHeight, worldWidth, worldHeight);
  topLayer->place(frame, sidePanelHeight, worldWidth, worldHeight);
  statusPanel->place(0, sidePanelHeight, width(), height() - sidePanelHeight);
  sidePanelHost->place(0, 0, width(), sidePanelHeight);
}

void HudRoot::drawBackground(Batch& batch, float x, float y, float parentAlpha) {
  const float left = worldArea_->x(), right = left + worldArea_->width();
  const float bottom = worldArea_->y(), top = bottom + worldArea_->height();
  const auto drawPart = [&](float fromX, float fromY, float toX, float toY) {
    batch.pushClip(x + fromX, y + fromY, toX - fromX, toY - fromY);
    Table::drawBackground(batch, x, y, parentAlpha);
    batch.popClip();
  };
  drawPart(0, 0, width(), bottom);
  drawPart(0, top, width(), height());
  drawPart(0, bottom, left, top);
  drawPart(right, bottom, width(), top);
}

void HudRoot::act(float seconds) {
  if (!windowLayer->children().empty() || !topLayer->children().empty()) characterMenu->remove();
  Table::act(seconds);
}

bool HudRoot::isPlaying() const { return stage()->keyboardFocus() == world.get() && world->isReady(); }

}  // namespace pavrek
