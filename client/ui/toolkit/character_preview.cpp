#include "client/ui/toolkit/character_preview.h"

#include "client/graphics/asset_service.h"
#include "framework/event.h"

namespace pavrek {

CharacterPreview::CharacterPreview(const UiContext& ui) : assets_(ui.assets) {
  name = "CharacterPreview";
  onClick(*this, [this] { setDirection(static_cast<Direction>((static_cast<int>(direction_) + 1) % 4)); });
}

void CharacterPreview::show(const CharacterAppearanceKey& appearance) {
  shown_ = appearance;
  nextSheet_ = assets_.characters.request(appearance, [this](CharacterSpriteSheet&) {
    sheet_ = std::move(nextSheet_);
    updateFrame();
  });
}

void CharacterPreview::clear() {
  nextSheet_.reset();
  sheet_.reset();
  setDrawable(nullptr);
}

void CharacterPreview::setDirection(Direction now) {
  direction_ = now;
  updateFrame();
}

void CharacterPreview::updateFrame() {
  if (sheet_) setDrawable(regionDrawable(sheet_.get()->getFrame(direction_, Pose::STAND)));
}

}  // namespace pavrek
