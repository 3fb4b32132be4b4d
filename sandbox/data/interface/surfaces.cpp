#include "sandbox/data/interface/surfaces.h"

#include "sandbox/data/art/noise.h"
#include "sandbox/data/interface/pixel_font.h"

namespace pavrek::sandbox {

void grain(Picture& t, int x, int y, int w, int h, const Ramp& ramp, double brightness, double amount,
           int lengthX, int lengthY, std::uint32_t seed) {
  for (int j = y; j < y + h; j++)
    for (int i = x; i < x + w; i++) {
      const double fine = noise(i / lengthX, j / lengthY, seed);
      const double coarse = noise(i / (3 * lengthX + 1), j / (2 * lengthY + 1), seed + 1);
      t.set(i, j, shade(ramp, brightness + amount * (.6 * fine + .4 * coarse - .5)));
    }
}

void boards(Picture& t, int x, int y, int w, int h, double brightness, int fromX, int fromY) {
  constexpr int board = 24;
  for (int j = 0; j < h; j++)
    for (int i = 0; i < w; i++) {
      const int u = fromX + i, v = fromY + j, number = v / board, row = v % board;
      const double bend =
          7 * softNoise(u / 512., number / 16., 8, 3) + 2 * softNoise(u / 512., v / 512., 24, 4);
      const double vein =
          noise(static_cast<int>(row * 1.1 + bend), number, 5);  // long lines that follow the bend
      const double fade = softNoise(u / 512., v / 512., 40, 6);
      double light = brightness +
                     (vein < .3   ? -.75 * fade
                      : vein > .8 ? .8 * fade
                                  : 0) +
                     noise(number, 7) * .3;
      if (row == 0) light = brightness - 1.4;
      if (row == 1) light += .5;
      t.set(x + i, y + j, shade(wood, light));
    }
}

void woodPanel(Picture& t, int x, int y, int w, int h) {
  boards(t, x, y, w, h);
  edge(t, x, y, w, h, wood[4], wood[1]);
}

void darkField(Picture& t, int x, int y, int w, int h) {
  grain(t, x, y, w, h, leather, 1.3, .6, 2, 2, 8);
  edge(t, x - 1, y - 1, w + 2, h + 2, leather[0], leather[4]);
}

void paperField(Picture& t, int x, int y, int w, int h, bool lightLine) {
  grain(t, x, y, w, h, lightLine ? paper : felt, lightLine ? 4.3 : 2.5, .5, 3, 2, 9);
  edge(t, x - 1, y - 1, w + 2, h + 2, wood[0], wood[4]);
}

void slotField(Picture& t, int x, int y, int w, int h) {
  darkField(t, x, y, w, h);
  edge(t, x - 1, y - 1, w + 2, h + 2, gold[1], gold[2]);
}

void captionMiddle(Picture& t, int x, int y, int w, int h, std::string_view text, Colour colour) {
  const PixelFont& font = interfaceFont();
  font.engrave(t, x + (w - font.width(text)) / 2, y + (h - 15) / 2, text, colour);
}

Picture windowPicture(int w, int h) {
  Picture t(w, h, ink);
  woodPanel(t, 1, 1, w - 2, h - 2);
  edge(t, 5, 5, w - 10, h - 10, wood[0], wood[4]);
  edge(t, 6, 6, w - 12, h - 12, gold[2], gold[1]);
  grain(t, 7, 7, w - 14, h - 14, leather, 2.6, .9, 2, 2, 5);
  edge(t, 7, 7, w - 14, h - 14, leather[0], leather[3]);
  for (int x : {2, w - 5})
    for (int y : {2, h - 5}) {  // nails
      fill(t, x, y, 3, 3, gold[2]);
      fill(t, x, y, 2, 1, gold[4]);
      t.set(x, y + 1, gold[4]);
      t.set(x + 2, y + 2, gold[0]);
    }
  return t;
}

Picture buttonPicture(int w, int h, bool lit) {
  Picture t(w, h, ink);
  grain(t, 1, 1, w - 2, h - 2, wood, lit ? 4.1 : 3.1, .8, 7, 1, 4);
  edge(t, 1, 1, w - 2, h - 2, wood[lit ? 6 : 5], wood[1]);
  edge(t, 3, 3, w - 6, h - 6, wood[lit ? 2 : 1], wood[lit ? 5 : 4]);
  grain(t, 4, 4, w - 8, h - 8, leather, lit ? 3.5 : 2.5, .3, 3, 1, 4);
  for (int x : {0, w - 1})
    for (int y : {0, h - 1}) {
      t.set(x, y, 0);
      t.set(x ? x - 1 : 1, y ? y - 1 : 1, ink);
    }
  return t;
}

Picture captionedButton(int w, int h, std::string_view caption, bool lit) {
  Picture t = buttonPicture(w, h, lit);
  captionMiddle(t, 0, 0, w, h, caption, lit ? gold[5] : plaster[4]);
  return t;
}

}  // namespace pavrek::sandbox
