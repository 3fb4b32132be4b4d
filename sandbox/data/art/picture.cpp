#include "sandbox/data/art/picture.h"

namespace pavrek::sandbox {

void Picture::draw(const Picture& source, int x0, int y0) {
  for (int y = 0; y < source.h; y++)
    for (int x = 0; x < source.w; x++)
      if (source.has(x, y)) set(x0 + x, y0 + y, source.get(x, y));
}

Picture Picture::cut(int x0, int y0, int width, int height) const {
  Picture part(width, height);
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++) part.set(x, y, get(x0 + x, y0 + y));
  return part;
}

Picture Picture::mirrored() const {
  Picture other(w, h);
  for (int y = 0; y < h; y++)
    for (int x = 0; x < w; x++) other.set(x, y, get(w - 1 - x, y));
  return other;
}

Picture Picture::enlarged(int times) const {
  Picture large(w * times, h * times);
  for (int y = 0; y < large.h; y++)
    for (int x = 0; x < large.w; x++) large.set(x, y, get(x / times, y / times));
  return large;
}

}  // namespace pavrek::sandbox
