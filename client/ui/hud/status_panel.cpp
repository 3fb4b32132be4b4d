#include "client/ui/hud/status_panel.h"

#include "client/ui/toolkit/labels.h"
#include "framework/image.h"

namespace pavrek {

namespace {

std::shared_ptr<Button> scrollButton(const UiContext& ui, const std::string& name) {
  auto button = make<Button>(ButtonStyle{.up = ui.skin.drawable(name)});
  button->name = name;
  onChange(*button, [&ui] { ui.playSound(SoundEffect::SCROLL_TELEPORT); });
  return button;
}

}  // namespace

ValueBar::ValueBar(const UiContext& ui, StatBar bar)
    : FillBar(statBarStyle(ui.skin, bar)),
      numbers_(make<Label>("", textStyle(ui.skin))),
      caption_(make<Container>(numbers_)) {
  constexpr float overlap = 4;
  const DrawablePtr ground = ui.skin.drawable("StatBarGround");
  numbers_->name = "numbers";
  caption_->setBackground(ground);
  caption_->pad(0, 4, 0, 4);
  caption_->setPosition(0, overlap - ground->minHeight);
  caption_->touchable = Touchable::DISABLED;
  caption_->visible = false;
  addActor(caption_);
  onClick(*this, [this, &ui] {
    ui.playSound(SoundEffect::SCROLL_TELEPORT);
    caption_->visible = !caption_->visible;
  });
}

void ValueBar::setValue(std::int64_t current, std::int64_t maximum) {
  setPart(static_cast<float>(static_cast<double>(current) / static_cast<double>(maximum)));
  numbers_->setText(TextUtil::format("%s / %s", current, maximum));
  caption_->pack();  // experience may be wider than its bar
}

void ValueBar::draw(Batch& batch, float x, float y, float parentAlpha) {
  FillBar::draw(batch, x, y, parentAlpha);
  drawChildren(batch, x, y, parentAlpha);
}

StatusPanel::StatusPanel(const UiContext& ui)
    : performanceButton(scrollButton(ui, "performanceButton")),
      questBookButton(scrollButton(ui, "questBookButton")),
      hpBar(make<ValueBar>(ui, StatBar::HP)),
      tpBar(make<ValueBar>(ui, StatBar::TP)),
      spBar(make<ValueBar>(ui, StatBar::SP)),
      experienceBar(make<ValueBar>(ui, StatBar::XP)),
      exitPanel(make<TwoStateImagePanel>(ui)) {
  name = "StatusPanel";
  hpBar->name = "hpBar";
  tpBar->name = "tpBar";
  spBar->name = "spBar";
  experienceBar->name = "experienceBar";

  const auto bars =
      groupOf(Group::HORIZONTAL, {performanceButton, questBookButton, hpBar, tpBar, spBar, experienceBar});
  bars->align = Align::TOP | Align::LEFT;
  bars->crossAlign = Align::TOP;
  bars->pad.left = 7;
  const auto rail = make<Container>(make<Image>(ui.skin.drawable("Rail")));
  rail->pad(5, 0, 0, 0);

  defaults().align(Align::TOP | Align::LEFT);
  add(make<Image>(ui.skin.drawable("RailEnd"))).padRight(1);
  add(groupOf(Group::LAYERS, {rail, bars})).grow(1, 0);
  add(exitPanel);
  row();
  add(make<Image>(ui.skin.drawable("FrameOrnament"))).span(3).pad(2, 7, 0, 0).expand();
}

}  // namespace pavrek
