// The pictures of the interface: which sheet each is cut from, and where. Widgets find them in the skin by
// name.
#pragma once
#include <vector>

#include "client/graphics/skin_loader.h"
#include "framework/base.h"

namespace pavrek {

struct PictureRow {
  const char* name;  // skin.region(name), skin.drawable(name)
  GraphicsFile file;
  uint32_t bitmap;            // withoutBlack(id): its black is transparent
  Rect area = {};             // none: the whole sheet
  int columns = 1, rows = 1;  // of a grid: its cells are name0, name1, ... row by row, always as many
};

// A screen's list of styles holds one of these for each table of pictures.
StyleRow cutPictures(std::vector<PictureRow>);

StyleRow commonPictures();  // buttons, scroll bars and the ordinary dialog, for both screens
StyleRow dialogPictures();  // the other dialogs of this folder, for the game

}  // namespace pavrek
