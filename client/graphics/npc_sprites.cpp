#include "client/graphics/npc_sprites.h"

#include "client/graphics/facing.h"

namespace pavrek {
namespace {

constexpr int columns = 9, rows = 2;

struct Place {
  int row, column;
};
constexpr Place places[] = {  // of each bitmap in the sheet
    {0, 0}, {0, 1}, {1, 0}, {1, 1}, {0, 2}, {0, 3}, {0, 4}, {0, 5}, {1, 2},
    {1, 3}, {1, 4}, {1, 5}, {0, 6}, {0, 7}, {1, 6}, {1, 7}, {0, 8}, {1, 8}};

}  // namespace

Pixmap composeNpcSheet(GraphicsFileSet& files, int graphic) {
  const auto bitmap = [&](int index) {
    return files.bitmap(GraphicsFile::NPCS, bitmapId(GraphicsFile::NPCS, graphic, index));
  };
  const Pixmap first = bitmap(0);
  const int width = first.width(), height = first.height();
  if (columns * width > largestSide || rows * height > largestSide) return Pixmap(columns, rows);
  Pixmap sheet(columns * width, rows * height);
  int index = 0;
  for (const auto& [row, column] : places)
    sheet.draw(bitmap(index++), column * width, row * height, {0, 0, width, height});
  return sheet.removeKeyColour(keyColour);
}

NpcSpriteSet::NpcSpriteSet(const Pixmap& picture, const NpcMetadata& metadata)
    : metadata(metadata),
      sheet_{std::make_shared<Texture>(picture), {0, 0, picture.width(), picture.height()}} {}

TextureRegion NpcSpriteSet::getFrame(Direction direction, NpcFrame frame) const {
  if (direction < Direction::DOWN || direction > Direction::RIGHT) return {};
  if (frame == NpcFrame::STAND_2 && !metadata.twoStandFrames) frame = NpcFrame::STAND_1;
  const int w = sheet_.width() / columns, h = sheet_.height() / rows;
  TextureRegion shown = sheet_.sub(w * static_cast<int>(frame), isFromBehind(direction) ? h : 0, w, h);
  shown.flipX = isMirrored(direction);
  return shown;
}

Composed<NpcSpriteSet> loadNpcSprites(GraphicsFileSet& files, int graphic) {
  return [sheet = composeNpcSheet(files, graphic), &metadata = npcMetadata(graphic)] {
    return std::make_shared<NpcSpriteSet>(sheet, metadata);
  };
}

}  // namespace pavrek
