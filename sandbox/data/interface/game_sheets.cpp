#include <map>
#include <string_view>

#include "sandbox/data/art/items.h"
#include "sandbox/data/interface/sheet_painters.h"

namespace pavrek::sandbox {
namespace {

void paintGameFrame(Picture& t) {
  constexpr int x = 11, y = 10, w = 618, h = 298;  // the world shows here
  fill(t, x, y, w, h, ink);
  edge(t, x - 1, y - 1, w + 2, h + 2, wood[0], wood[5]);
  edge(t, x - 2, y - 2, w + 4, h + 4, gold[2], gold[1]);
  edge(t, x - 3, y - 3, w + 6, h + 6, wood[0], wood[4]);
  edge(t, 2, 2, t.w - 4, t.h - 4, gold[2], gold[1]);
  for (int side : {10, t.w - 58}) {  // carvings beside the side panel
    for (int k = 0; k < 4; k++) {
      const int top = 338 + k * 28;
      edge(t, side, top, 46, 22, wood[1], wood[4]);
      if (side > 60) continue;
      ball(t, side + 23, top + 11, 6, 6, gold, .6, 4);
      ball(t, side + 23, top + 11, 3, 3, red, 1, 4.6);
    }
    if (side > 60) break;
  }
}

void paintTwoWindows(Picture& t, int h) {
  for (int y : {0, h}) t.draw(windowPicture(t.w, h), 0, y);
}

// A faint shape in each slot of the equipment says what belongs there.
void markSlots(Picture& t, const Sheet& sheet) {
  static const std::map<std::string_view, int> items{
      {"HAT", 17},      {"NECKLACE", 22}, {"WEAPON", 9},    {"ARMOR", 15},     {"SHIELD", 12},
      {"GLOVES", 19},   {"BELT", 21},     {"RING_1", 23},   {"RING_2", 23},    {"ARMLET_1", 24},
      {"ARMLET_2", 24}, {"BRACER_1", 25}, {"BRACER_2", 25}, {"ACCESSORY", 20}, {"BOOTS", 18}};
  for (const SheetPart& slot : sheet.parts) {
    if (slot.kind != PartKind::Slot) continue;
    Picture shape = itemIcon(items.at(slot.what));
    for (Colour& c : shape.pixels)
      if (c) c = leather[c == ink ? 2 : 1];
    drawMiddle(t, shape, slot.x, slot.y, slot.w, slot.h);
  }
}

using Painter = void (*)(Picture&);

Painter painterOf(int id) {
  switch (id) {
    case 101: return paintGameFrame;
    case 124: return paintMapCursor;
    case 125: return paintSideButtons;
    case 127: return paintSmallPieces;
    case 129: return paintScrollBars;
    case 131: return paintChannelSigns;
    case 132: return paintMessageIcons;
    case 133: return paintLoadingWindow;
    case 135: return paintChatTabs;
    case 137: return paintSignpost;
    case 138: return paintEmotes;
    case 139: return paintWayOut;
    case 140: return paintBlows;
    case 141: return paintPlayerMenu;
    case 143: return paintRemoveCrosses;
    case 145: return paintMinimapMarkers;
    case 146: return paintWorldSigns;
    case 149: return [](Picture& t) { paintTwoWindows(t, 290); };
    case 157: return paintForms;
    case 158: return paintBars;
    case 159: return [](Picture& t) { paintTwoWindows(t, 290); };
    case 166: return [](Picture& t) { paintKeys(t, 0, 0, true); };
    case 168: return paintQuestMarkers;
    default: return [](Picture&) {};
  }
}

}  // namespace

Picture gameSheet(const Sheet& sheet) {
  Picture t = sheetBase(sheet);
  painterOf(sheet.id)(t);
  paintParts(t, sheet, paleText);
  if (sheet.id == 149) markSlots(t, sheet);
  if (sheet.id == 157) {  // shorter forms have the same lower edge, and fields end on the right edge
    for (int y : {244, 304, 364}) t.draw(t.cut(0, 184, 330, 56), 0, y);
    t.draw(t.cut(275, 0, 4, 240), 330, 0);
  }
  if (sheet.id == 165) paintKeys(t, 15, 15, false);
  return t;
}

}  // namespace pavrek::sandbox
