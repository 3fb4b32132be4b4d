#include "client/ui/menu/menu_styles.h"

#include "client/ui/toolkit/pictures.h"
#include "framework/random.h"

namespace pavrek {

namespace {

using enum GraphicsFile;

constexpr uint32_t firstBackground = 130, backgrounds = 8;

StyleList stylesOn(uint32_t background) {
  std::vector<PictureRow> pictures = {
      {"MenuBackground", MENU_UI, background},
      {"LoginWindow", MENU_UI, 102},
      {"MenuMessageBox", MENU_UI, 118},
  };
  for (uint32_t i = 0; i < 4; i++) {
    pictures.push_back({"MainMenuPicture" + std::to_string(i), MENU_UI, withoutBlack(141 + i)});
  }
  return {commonPictures(), menuPictures(), cutPictures(pictures)};
}

}  // namespace

const StyleList& menuStyles() {
  static const auto lists = [] {
    std::vector<StyleList> all;
    for (uint32_t i = 0; i < backgrounds; i++) all.push_back(stylesOn(firstBackground + i));
    return all;
  }();
  return *randomOf(lists);
}

}  // namespace pavrek
