#include "client/ui/toolkit/character_preview.h"

#include "client/graphics/asset_service.h"
#include "framework/event.h"

namespace pavrek {

CharacterPreview::CharacterPreview(const UiContext& ui) : assets(ui.assets) {
  name = "CharacterPreview";
  onClick(*this, [this] { setDirection(static_cast<Direction>((static_cast<int>(direction) + 1) % 4)); });
}

void CharacterPreview::show(const CharacterAppearanceKey& appearance) {
  shown = appearance;
  nextSheet = assets.characters.request(appearance, [this](CharacterSpriteSheet&) {
    sheet = std::move(nextSheet);
    updateFrame();
  });
}

void CharacterPreview::clear() {
  nextSheet.reset();
  sheet.reset();
  setDrawable(nullptr);
}

void CharacterPreview::setDirection(Direction now) {
  direction = now;
  updateFrame();
}

void CharacterPreview::updateFrame() {
  if (sheet) setDrawable(regionDrawable(sheet.get()->getFrame(direction, CharacterFrame::STAND)));
}

}  // namespace pavrek
