// Draws contact sheets of characters: sprites_gallery DATA_FOLDER PICTURE_FOLDER
#include <iostream>

#include "client/core/data_files.h"
#include "client/graphics/character_layers.h"

namespace pavrek {
namespace {

constexpr uint32_t ground = 0x6f7f5fff;

Pixmap background(int width, int height) {
  Pixmap picture(width, height);
  picture.fill({0, 0, width, height}, ground);
  return picture;
}

struct Outfit {
  int boots, armor, hat, weapon, shield;
};
constexpr Outfit outfits[] = {{},
                              {1, 1, 1, 1, 1},
                              {2, 3, 2, 3, 2},
                              {1, 2, 7, 24, 0},
                              {2, 4, 17, 39, 10},
                              {1, 1, 0, 42, 11},
                              {2, 2, 0, 49, 0},
                              {1, 4, 0, 50, 0},
                              {0, 3, 0, 2, 1},
                              {0, 3, 0, 33, 2},
                              {0, 1, 0, 36, 2},
                              {0, 1, 0, 44, 1}};

// Every outfit in all frames, from the front, from behind, and from the front with all faces.
Pixmap characters(GraphicsFileSet& files, protocol::Gender gender) {
  const int faceTop = gender == protocol::Gender::FEMALE ? 21 : 20;
  Pixmap picture = background(frames * frameWidth, 3 * frameHeight * static_cast<int>(std::size(outfits)));
  int number = 0;
  for (const auto& [boots, armor, hat, weapon, shield] : outfits) {
    const CharacterAppearanceKey key = {.gender = gender,
                                        .skin = number % 7,
                                        .hairStyle = number + 1,
                                        .hairColour = number % hairColours,
                                        .boots = boots,
                                        .armor = armor,
                                        .hat = hat,
                                        .weapon = weapon,
                                        .shield = shield};
    const Pixmap sheet = composeCharacterSheet(files, key);
    const int top = 3 * frameHeight * number++;
    picture.draw(sheet, 0, top, {0, 0, frames * frameWidth, 2 * frameHeight});
    for (int i = 0; i < frames; i++) {
      picture.draw(sheet, frameWidth * i, top + 2 * frameHeight, {0, 0, frameWidth, frameHeight});
      picture.draw(sheet, frameWidth * i + 42, top + 2 * frameHeight + faceTop,
                   {faceWidth * i, 2 * frameHeight, faceWidth, faceHeight});
    }
  }
  return picture;
}

// Every hairstyle without a hat and with four different ones, from the front and from behind.
Pixmap heads(GraphicsFileSet& files, protocol::Gender gender) {
  constexpr int styles = 20, hats[] = {0, 1, 2, 7, 17}, width = 44, height = 50;
  Pixmap picture = background(width * styles, 2 * height * static_cast<int>(std::size(hats)));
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
