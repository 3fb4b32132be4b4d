// Buttons, scroll bars, tabs and other small pieces of the game's windows.
#include "sandbox/data/art/easel.h"
#include "sandbox/data/art/item_painters.h"
#include "sandbox/data/interface/sheet_painters.h"

namespace pavrek::sandbox {
namespace {

void iconButton(Picture& t, int x, int y, int w, int h, SmallIcon icon, bool lit) {
  t.draw(smallButton(w, h, lit), x, y);
  drawMiddle(t, smallIcon(icon), x, y, w, h);
}

void banner(Picture& t, int x, int y, std::string_view text) {
  constexpr int w = 243, h = 22;
  for (int j = 0; j < h; j++)
    for (int i = 0; i < w; i++)
      t.set(x + i, y + j, shade(red, 2.4 - std::fabs(j - 10) * .09 - std::fabs(i - w / 2.) / w));
  edge(t, x, y, w, h, ink, ink);
  edge(t, x + 1, y + 1, w - 2, h - 2, gold[4], gold[2]);
  edge(t, x + 3, y + 3, w - 6, h - 6, red[1], red[3]);
  for (int side : {x + 8, x + w - 15}) {
    const Easel e{.t = t, .origin = {static_cast<double>(side), y + 7.}};
    e.plate({{3.5, 0}, {7, 4}, {3.5, 8}, {0, 4}}, gold, 3.6, 1);
  }
  captionMiddle(t, x, y, w, h, text, brightText);
}

void bigButton(Picture& t, int x, int y, bool lit, void (*symbol)(const Easel&)) {
  t.draw(buttonPicture(38, 37, lit), x, y);
  Picture s(38, 37);
  symbol({.t = s});
  outline(s, ink);
  t.draw(s, x, y);
}

void handOverGround(const Easel& e) {
  e.ball({19, 30}, 13, 3.4, grass, 2, 5.6);
  e.limb({28, 5}, {22, 11}, 4.4, 4, blue, 1.4, 5);
  e.limb({21, 12}, {16, 15}, 4.4, 4, skinTones[0], 1.6, 5.6);
  for (int k = 0; k < 4; k++)
    e.limb({12 + k * 3., 16}, {11 + k * 3., 21 - std::abs(k - 1) * .7}, 1.5, 1.2, skinTones[0], 1.6, 5.4);
  paintCoin(e, {15, 27});
}

void bin(const Easel& e) {
  e.plate({{10, 12}, {28, 12}, {26, 32}, {12, 32}}, stone, 3.4, 2);
  for (double x : {15., 19., 23.}) e.line({x, 15}, {x + (19 - x) * .12, 29}, stone[1]);
  e.plate({{8, 8}, {30, 8}, {30, 12}, {8, 12}}, stone, 4.4, 1.4);
  e.limb({16, 6}, {22, 6}, 1.4, 1.4, stone, 3, 6);
}

void scrollPiece(Picture& t, int y, int kind, const Ramp& ramp) {  // knob, down, down lit, up, up lit
  const bool lit = kind == 2 || kind == 4;
  t.draw(smallButton(16, 15, lit, ramp), 0, y);
  if (kind == 0) {
    for (int k : {4, 7, 10}) {
      fill(t, 4, y + k, 8, 1, shade(ramp, 1));
      fill(t, 4, y + k + 1, 8, 1, shade(ramp, 5));
    }
    return;
  }
  for (int row = 0; row < 5; row++) {
    const int top = y + (kind < 3 ? 9 - row : 5 + row);
    fill(t, 7 - row, top, 2 + 2 * row, 1, row ? ink : shade(gold, 5));
    if (row) fill(t, 8 - row, top, 2 * row, 1, lit ? gold[5] : shade(gold, 4));
  }
}

}  // namespace

void paintSideButtons(Picture& t) {
  constexpr SmallIcon icons[] = {SmallIcon::BAG,    SmallIcon::MAP,          SmallIcon::BOOK,
                                 SmallIcon::STAR,   SmallIcon::CHAT_BUBBLE,  SmallIcon::BARS,
                                 SmallIcon::PLAYER, SmallIcon::PLAYER_PARTY, SmallIcon::KEY,
                                 SmallIcon::WHEEL,  SmallIcon::QUESTION};
  for (int row = 0; row < static_cast<int>(std::size(icons)); row++)
    for (bool lit : {false, true}) iconButton(t, lit * 36, row * 19, 36, 19, icons[row], lit);
}

void paintSmallPieces(Picture& t) {
  boards(t, 0, 0, t.w, t.h);
  for (bool lit : {false, true}) {
    iconButton(t, lit * 19, 0, 19, 15, SmallIcon::ARROW_RIGHT, lit);
    bigButton(t, 0, 15 + lit * 37, lit, handOverGround);
    bigButton(t, 0, 89 + lit * 37, lit, bin);
    t.draw(captionedButton(88, 20, "Equipment", lit), 38 + lit * 88, 385);
    iconButton(t, 0, 259 + lit * 16, 17, 16, SmallIcon::HEART, lit);
    iconButton(t, 17, 259 + lit * 16, 17, 16, SmallIcon::PLAYER, lit);
    line(t, {19, 261. + lit * 16}, {31, 272. + lit * 16}, red[4]);
    line(t, {20, 261. + lit * 16}, {32, 272. + lit * 16}, red[3]);
    const int x = 215 + lit * 19;  // buttons that raise a value: gold, then pale
    t.draw(smallButton(19, 15, !lit, lit ? wood : gold), x, 386);
    fill(t, x + 5, 392, 9, 3, ink);
    fill(t, x + 8, 389, 3, 9, ink);
    fill(t, x + 6, 393, 7, 1, lit ? wood[4] : white[5]);
    fill(t, x + 9, 390, 1, 7, lit ? wood[4] : white[5]);
  }
  t.draw(windowPicture(265, 170), 38, 0);
  banner(t, 49, 10, "Drop");
  int y = 172;
  for (const char* text : {"Junk", "Give", "Trade", "Shop", "Bank"}) {
    banner(t, 39, y, text);
    y += 24;
  }
  fill(t, 0, 186, 23, 23, leather[4]);
  edge(t, 0, 186, 23, 23, gold[3], gold[2]);
  fill(t, 0, 209, 23, 23, red[1]);
  edge(t, 0, 209, 23, 23, red[3], red[2]);
  slotField(t, 305, 2, 14, 235);
  fill(t, 303, 242, 16, 15, leather[1]);
  drawIcon(t, SmallIcon::SCROLL, 305, 243);
  fill(t, 49, 442, 42, 36, leather[4]);
  edge(t, 49, 442, 42, 36, gold[3], gold[2]);
  constexpr SmallIcon filters[] = {SmallIcon::PLAYER, SmallIcon::HEART, SmallIcon::GAME_MASTER,
                                   SmallIcon::GUILD};
  for (int k = 0; k < 4; k++)
    t.draw(smallIcon(filters[k]).cut(k == 1 ? 1 : 0, 0, 12, 13), k % 2 * 12, 233 + k / 2 * 13);
  paintDialogIcons(t, 0, 291);
}

void paintScrollBars(Picture& t) {
  for (int kind = 0; kind < 5; kind++) {
    scrollPiece(t, kind * 15, kind, wood);
    scrollPiece(t, 255 + kind * 15, kind, gold);
  }
  for (bool lit : {false, true}) {
    t.draw(smallButton(16, 15, lit, gold), 0, 75 + lit * 15);
    ball(t, 8, 82.5 + lit * 15, 4, 4, lit ? gold : wood, 2, 6.4);
  }
}

void paintChannelSigns(Picture& t) {
  struct Channel {
    const char* name;
    const Ramp* colour;
  };
  constexpr Channel channels[] = {{"", &wood},       {"Public", &white}, {"Private", &blue},
                                  {"Global", &gold}, {"Party", &grass},  {"Staff", &red},
                                  {"Muted", &stone}, {"Guild", &purple}};
  for (int k = 0; k < 8; k++) {
    const int y = k * 16;
    boards(t, 0, y, t.w, 16, 2.6, 16, 309);
    if (!k) continue;
    ball(t, 11, y + 8, 4.6, 4.6, black, .4, 1);
    ball(t, 11, y + 8, 3.6, 3.6, *channels[k].colour, 2, 6);
    interfaceFont().engrave(t, 21, y, channels[k].name, brightText);
  }
}

void paintMessageIcons(Picture& t) {
  for (int k = 0; k <= static_cast<int>(SmallIcon::HINT); k++) drawIcon(t, SmallIcon(k), 0, k * 13);
}

void paintLoadingWindow(Picture& t) {
  for (int step = 0; step < 4; step++) {
    t.draw(windowPicture(220, 150), step * 220, 0);
    Picture glass(30, 30);
    const double turn = step * 3.14159265 / 4, c = std::cos(turn), s = std::sin(turn);
    const auto at = [&](double x, double y) { return Point{15 + c * x - s * y, 15 + s * x + c * y}; };
    plate(glass, {at(-6, -9), at(6, -9), at(1, 0), at(6, 9), at(-6, 9), at(-1, 0)}, water, 5, 1);
    plate(glass, {at(-3.4, -5), at(3.4, -5), at(0, 0)}, gold, 3.6, .7);
    plate(glass, {at(0, 4), at(4.4, 8.6), at(-4.4, 8.6)}, gold, 3.6, .7);
    for (double side : {-10., 10.}) limb(glass, at(-7, side), at(7, side), 1.6, 1.6, wood, 2, 6);
    outline(glass, ink);
    t.draw(glass, step * 220 + 178, 28);
  }
}

void paintChatTabs(Picture& t) {
  woodPanel(t, 0, 0, t.w, t.h);
  const auto tab = [&](int x, int w, bool chosen) {
    if (chosen)
      grain(t, x, 16, w, 15, leather, 3.6, .6, 3, 2, 5);
    else
      grain(t, x, 16, w, 15, paper, 1.4, .5, 3, 2, 9);
    edge(t, x, 16, w, 15, chosen ? gold[3] : paper[5], chosen ? gold[2] : paper[1]);
  };
  for (bool chosen : {false, true}) {
    const int x = chosen * 132;
    tab(x, 132, chosen);
    const Colour cross = chosen ? red[4] : red[2];
    for (int k = 0; k < 7; k++)
      for (int d : {0, 1}) {
        t.set(x + 5 + k + d, 20 + k, cross);
        t.set(x + 12 - k - d, 20 + k, cross);
      }
    tab(264 + chosen * 43, 43, chosen);
    iconButton(t, 440 + chosen * 19, 16, 19, 15, chosen ? SmallIcon::LOCK_CLOSED : SmallIcon::LOCK_OPEN,
               chosen);
  }
}

void paintRemoveCrosses(Picture& t) {
  grain(t, 0, 0, t.w, t.h, felt, 2.5, .5, 3, 2, 9);
  struct State {
    const Ramp& ramp;
    Colour rim;
    int light;
  };
  const Picture cross = smallIcon(SmallIcon::CROSS);
  int top = 0;
  // at rest, disabled, lit
  for (const State& state : {State{red, ink, 3}, {felt, felt[0], 1}, {red, ink, 4}}) {
    for (int y = 0; y < cross.h; y++)
      for (int x = 0; x < cross.w; x++)
        if (const Colour c = cross.get(x, y))
          t.set(x, top + y, c == ink ? state.rim : state.ramp[state.light - (c == red[2])]);
    top += cross.h;
  }
}

void paintForms(Picture& t) {
  const Picture form = windowPicture(330, 240);
  t.draw(form, 0, 0);
  t.draw(form.cut(275, 0, 55, 240), 330, 0);
  darkField(t, 338, 70, 19, 109);  // of the scroll bar
}

void paintKeys(Picture& t, int x0, int y0, bool lit) {
  constexpr const char* names[] = {"C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"};
  for (int row = 0; row < 3; row++)
    for (int note = 0; note < 12; note++) {
      const bool sharp = names[note][1] == '#';
      const int x = x0 + note * 30, y = y0 + row * 30;
      const Ramp& ramp = lit ? gold : sharp ? black : plaster;
      fill(t, x, y, 30, 30, ink);
      grain(t, x + 1, y + 1, 28, 28, ramp, lit ? (sharp ? 2.8 : 4.2) : sharp ? 1.5 : 4.5, .3, 9, 1, 3);
      edge(t, x + 1, y + 1, 28, 28, shade(ramp, sharp && !lit ? 3.6 : 5.6),
           shade(ramp, sharp && !lit ? 1 : 2.4));
      const int left = x + (30 - interfaceFont().width(names[note])) / 2;
      if (sharp && !lit)
        interfaceFont().draw(t, left, y + 8, names[note], plaster[5]);
      else
        interfaceFont().draw(t, left, y + 8, names[note], ink);
    }
}

}  // namespace pavrek::sandbox
