#include "client/graphics/character_sheet.h"

#include "client/graphics/character_layers.h"
#include "client/graphics/facing.h"

namespace pavrek {

using protocol::Direction, protocol::Emote;

UiText hairColourName(int hairColour) {
  constexpr UiText names[hairColours] = {UiText::BROWN,  UiText::GREEN, UiText::PINK,   UiText::RED,
                                         UiText::YELLOW, UiText::BLUE,  UiText::PURPLE, UiText::LUNA,
                                         UiText::WHITE,  UiText::BLACK};
  return names[hairColour > 0 && hairColour < hairColours ? hairColour : 0];
}

CharacterSpriteSheet::CharacterSpriteSheet(const Pixmap& sheet, const WeaponMetadata& weapon)
    : weaponMetadata(weapon), texture_(std::make_shared<Texture>(sheet)) {}

TextureRegion CharacterSpriteSheet::getFrame(Direction direction, Pose pose) const {
  if (direction < Direction::DOWN || direction > Direction::RIGHT) return {};
  if (pose == Pose::STAND_2) pose = Pose::STAND;
  const int column = static_cast<int>(pose), row = isFromBehind(direction);
  const Rect area{frameWidth * column, frameHeight * row, frameWidth, frameHeight};
  return {texture_, area, isMirrored(direction)};
}

TextureRegion CharacterSpriteSheet::getFace(Emote emote, Direction direction) const {
  if (direction != Direction::DOWN && direction != Direction::RIGHT) return {};
  const Emote shown = emote == Emote::PLAYFUL ? Emote::DRUNK : emote;
  if (shown < Emote::HAPPY || shown > Emote::DRUNK) return {};
  const Rect area{faceWidth * (static_cast<int>(shown) - 1), 2 * frameHeight, faceWidth, faceHeight};
  return {texture_, area, direction == Direction::RIGHT};
}

Composed<CharacterSpriteSheet> loadCharacterSheet(GraphicsFileSet& files, const CharacterAppearanceKey& key) {
  return [sheet = composeCharacterSheet(files, key), &weapon = weaponMetadata(key.weapon)] {
    return std::make_shared<CharacterSpriteSheet>(sheet, weapon);
  };
}

}  // namespace pavrek
