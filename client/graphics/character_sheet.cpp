#include "client/graphics/character_sheet.h"

#include "client/graphics/facing.h"

namespace pavrek {

using protocol::Direction, protocol::Emote;

namespace {

template <class Character> CharacterAppearanceKey appearanceOf(const Character& character) {
  const auto& worn = character.equipment;
  return {.gender = character.gender,
          .skin = character.skin,
          .hairStyle = character.hairStyle,
          .hairColour = character.hairColor,
          .boots = worn.boots,
          .armor = worn.armor,
          .hat = worn.hat,
          .weapon = worn.weapon,
          .shield = worn.shield};
}

}  // namespace

CharacterAppearanceKey CharacterAppearanceKey::of(const protocol::MapCharacter& character) {
  return appearanceOf(character);
}
CharacterAppearanceKey CharacterAppearanceKey::of(const protocol::CharacterListEntry& character) {
  return appearanceOf(character);
}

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
  return {texture_,
          {98 * static_cast<int>(pose), isFromBehind(direction) ? 90 : 0, 98, 90},
          isMirrored(direction)};
}

TextureRegion CharacterSpriteSheet::getFace(Emote emote, Direction direction) const {
  if (direction != Direction::DOWN && direction != Direction::RIGHT) return {};
  const Emote shown = emote == Emote::PLAYFUL ? Emote::DRUNK : emote;
  if (shown < Emote::HAPPY || shown > Emote::DRUNK) return {};
  return {texture_, {13 * (static_cast<int>(shown) - 1), 180, 13, 14}, direction == Direction::RIGHT};
}

Composed<CharacterSpriteSheet> loadCharacterSheet(GraphicsFileSet& files, const CharacterAppearanceKey& key) {
  return [sheet = composeCharacterSheet(files, key), &weapon = weaponMetadata(key.weapon)] {
    return std::make_shared<CharacterSpriteSheet>(sheet, weapon);
  };
}

}  // namespace pavrek
