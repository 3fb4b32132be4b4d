#include "sandbox/data/interface/sheets.h"

#include "sandbox/data/art/figure.h"
#include "sandbox/data/interface/sheet_painters.h"

namespace pavrek::sandbox {

Picture sheetBase(const Sheet& sheet) {
  if (sheet.base == SheetBase::WINDOW) return windowPicture(sheet.w, sheet.h);
  Picture t(sheet.w, sheet.h);
  if (sheet.base == SheetBase::WOOD) woodPanel(t, 0, 0, t.w, t.h);
  if (sheet.base == SheetBase::LINE) paperField(t, 0, 0, t.w, t.h, true);
  if (sheet.base == SheetBase::INSET) darkField(t, 1, 1, t.w - 2, t.h - 2);
  return t;
}

void paintParts(Picture& t, const Sheet& sheet, Colour captions) {
  for (const SheetPart& p : sheet.parts) switch (p.kind) {
      case PartKind::CAPTION: interfaceFont().engrave(t, p.x, p.y, p.what, captions); break;
      case PartKind::DARK: darkField(t, p.x, p.y, p.w, p.h); break;
      case PartKind::SLOT: slotField(t, p.x, p.y, p.w, p.h); break;
      case PartKind::PAPER: paperField(t, p.x, p.y, p.w, p.h, false); break;
      case PartKind::LIGHT_LINE: paperField(t, p.x, p.y, p.w, p.h, true); break;
      case PartKind::GRID: {
        const int w = p.w - (p.columns - 1) * p.pitchX, h = p.h - (p.rows - 1) * p.pitchY;
        for (int row = 0; row < p.rows; row++)
          for (int column = 0; column < p.columns; column++)
            darkField(t, p.x + column * p.pitchX + 1, p.y + row * p.pitchY + 1, w - 2, h - 2);
        break;
      }
      case PartKind::CUT:
      case PartKind::PLACE: break;
    }
}

void paintButtons(Picture& t, const Sheet& sheet, const std::vector<const char*>& captions) {
  const int w = sheet.w / 2, h = sheet.h / sheet.buttonRows;
  for (int row = 0; row < sheet.buttonRows; row++)
    for (bool lit : {false, true}) t.draw(captionedButton(w, h, captions[row], lit), lit ? w : 0, row * h);
}

void drawIcon(Picture& t, SmallIcon icon, int x, int y) { t.draw(smallIcon(icon), x, y); }

void drawMiddle(Picture& t, const Picture& symbol, int x, int y, int w, int h) {
  t.draw(symbol, x + (w - symbol.w) / 2, y + (h - symbol.h) / 2);
}

Picture smallButton(int w, int h, bool lit, const Ramp& ramp) {
  Picture t(w, h, ink);
  const double light = ramp.size > 6 ? 0 : -.8;
  grain(t, 1, 1, w - 2, h - 2, ramp, (lit ? 4.3 : 3.3) + light, .1, 5, 1, 4);
  edge(t, 1, 1, w - 2, h - 2, shade(ramp, (lit ? 6 : 5) + light), shade(ramp, 1.5));
  return t;
}

Picture headPicture(View v, int skin, int hairStyle, const Ramp& hairColour) {
  Picture t = body(v, skinTones[skin]);
  if (hairStyle) {
    Picture behind = hair(v.male, v.left, hairStyle, hairColour, false);
    behind.draw(t, 0, 0);
    behind.draw(hair(v.male, v.left, hairStyle, hairColour, true), 0, 0);
    t = behind;
  }
  const Point head = pose(v).head;
  return t.cut(static_cast<int>(head.x) - 11, static_cast<int>(head.y) - 11, 23, 19);
}

}  // namespace pavrek::sandbox
