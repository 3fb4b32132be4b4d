// Draws contact sheets of the game's pictures: sprites_gallery DATA_FOLDER PICTURE_FOLDER
#include <iostream>

#include "client/core/data_files.h"
#include "client/graphics/character_sheet.h"

namespace pavrek {
namespace {

constexpr uint32_t ground = 0x6f7f5fff;

Pixmap background(int width, int height) {
  Pixmap picture(width, height);
  picture.fill({0, 0, width, height}, ground);
  return picture;
}

const CharacterAppearanceKey outfits[] = {
    {.skin = 0, .hairStyle = 1, .hairColour = 0},
    {.skin = 1, .hairStyle = 2, .hairColour = 3, .boots = 1, .armor = 1, .hat = 1, .weapon = 1, .shield = 1},
    {.skin = 2, .hairStyle = 3, .hairColour = 4, .boots = 2, .armor = 3, .hat = 2, .weapon = 3, .shield = 2},
    {.skin = 3, .hairStyle = 4, .hairColour = 9, .boots = 1, .armor = 2, .hat = 7, .weapon = 24},
    {.skin = 0,
     .hairStyle = 5,
     .hairColour = 5,
     .boots = 2,
     .armor = 4,
     .hat = 17,
     .weapon = 39,
     .shield = 10},
    {.skin = 1, .hairStyle = 6, .hairColour = 6, .boots = 1, .armor = 1, .weapon = 42, .shield = 11},
    {.skin = 2, .hairStyle = 7, .hairColour = 7, .boots = 2, .armor = 2, .weapon = 49},
    {.skin = 3, .hairStyle = 8, .hairColour = 8, .boots = 1, .armor = 4, .weapon = 50},
    {.skin = 0, .hairStyle = 9, .hairColour = 1, .armor = 3, .weapon = 2, .shield = 1},
    {.skin = 0, .hairStyle = 10, .hairColour = 2, .armor = 3, .weapon = 33, .shield = 2},
    {.skin = 0, .hairStyle = 11, .hairColour = 3, .armor = 1, .weapon = 36, .shield = 2},
    {.skin = 0, .hairStyle = 12, .hairColour = 4, .armor = 1, .weapon = 44, .shield = 1},
};

// All frames from the front and from behind, and the faces, of every outfit.
Pixmap characters(GraphicsFileSet& files, protocol::Gender gender) {
  Pixmap picture = background(1078, 194 * int(std::size(outfits)));
  int y = 0;
  for (CharacterAppearanceKey key : outfits) {
    key.gender = gender;
    picture.draw(composeCharacterSheet(files, key), 0, y);
    y += 194;
  }
  return picture;
}

// Every style of hair, below each of the hats, from the front and from behind.
Pixmap heads(GraphicsFileSet& files, protocol::Gender gender) {
  constexpr int styles = 20, hats[] = {0, 1, 2, 7, 17}, width = 44, height = 50;
  Pixmap picture = background(width * styles, 2 * height * int(std::size(hats)));
  int y = 0;
  for (int hat : hats) {
    for (int style = 1; style <= styles; style++) {
      const int colour = style % hairColours, x = width * (style - 1);
      const Pixmap sheet = composeCharacterSheet(
          files, {.gender = gender, .hairStyle = style, .hairColour = colour, .armor = 1, .hat = hat});
      picture.draw(sheet, x, y, {27, 0, width, height});
      picture.draw(sheet, x, y + height, {27, 90, width, height});
    }
    y += 2 * height;
  }
  return picture;
}

}  // namespace
}  // namespace pavrek

int main(int argc, char** argv) {
  using namespace pavrek;
  if (argc != 3) {
    std::cerr << "sprites_gallery DATA_FOLDER PICTURE_FOLDER\n";
    return 1;
  }
  const std::filesystem::path folder = argv[2];
  const DataFileResolver resolver(argv[1], folder);
  GraphicsFileSet files(resolver);
  const auto save = [&](const char* name, const Pixmap& picture) {
    File(folder / name).writeAll(picture.toPng());
  };
  save("women.png", characters(files, protocol::Gender::FEMALE));
  save("men.png", characters(files, protocol::Gender::MALE));
  save("women_heads.png", heads(files, protocol::Gender::FEMALE));
  save("men_heads.png", heads(files, protocol::Gender::MALE));
}
