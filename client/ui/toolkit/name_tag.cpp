#include "client/ui/toolkit/name_tag.h"

#include "framework/event.h"
#include "framework/stage.h"

namespace pavrek {

namespace {

constexpr uint32_t colours[] = {  // in the order of NameTagKind
    0xffffffff, 0xfafad2ff, 0xb9b9b9ff, 0xe1e1e1ff, 0xf5c89cff,
    0xf5c89cff, 0xfff0a5ff, 0xfff0a5ff, 0xe1e1e1ff};

void placeBeside(const Actor& target, Actor& tooltip, float gap, float height) {
  Vec2 place = target.toStage({target.width() + gap, height});
  if (place.x + tooltip.width() > target.stage()->width())
    place = target.toStage({-gap - tooltip.width(), height});
  tooltip.setPosition(place.x, place.y);
}

}  // namespace

NameTagKind kindForItem(ItemSpecial special) {
  switch (special) {
    case ItemSpecial::RARE: return NameTagKind::ITEM_RARE;
    case ItemSpecial::LEGENDARY: return NameTagKind::ITEM_LEGENDARY;
    case ItemSpecial::UNIQUE: return NameTagKind::ITEM_UNIQUE;
    case ItemSpecial::LORE: return NameTagKind::ITEM_LORE;
    case ItemSpecial::CURSED: return NameTagKind::ITEM_CURSED;
    default: return NameTagKind::DEFAULT;
  }
}

NameTag::NameTag(const UiContext& ui, NameTagKind kind)
    : font_(ui.skin.font("W95FA")), label_(make<Label>("", LabelStyle{font_})) {
  name = "NameTag";
  label_->name = "label";
  visible = false;
  setActor(label_);
  setBackground(ui.skin.newDrawable("PIXEL", Palette::color(0x00000080)));
  pad(0, 2, 0, 2);
  fill(1, 1);
  setKind(kind);
  pack();
}

void NameTag::setKind(NameTagKind kind) {
  label_->setStyle({font_, Palette::color(colours[static_cast<int>(kind)])});
}

void NameTag::setText(const std::string& text) {
  label_->setText(text);
  pack();
}

void addTooltip(Actor& target, const ActorPtr& tooltip, float gap, float height) {
  onHover(target, [&target, tooltip, gap, height] {
    if (tooltip->parent()) return;
    target.stage()->root()->addActor(tooltip);
    placeBeside(target, *tooltip, gap, height);
    tooltip->visible = true;
    tooltip->clearTimers();
    tooltip->every(0, [owner = target.weak_from_this(), &tip = *tooltip, gap, height] {
      const ActorPtr over = owner.lock();
      if (!over || !over->isOver()) return tip.remove();
      placeBeside(*over, tip, gap, height);
    });
  });
}

}  // namespace pavrek
