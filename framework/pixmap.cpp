#include "framework/pixmap.h"

#include <algorithm>
#include <cstdlib>

namespace pavrek {
namespace {

uint32_t sourceOver(uint32_t below, uint32_t above) {
  const uint32_t sourceAlpha = above & 255;
  if (sourceAlpha == 0) return below;
  if (sourceAlpha == 255) return above;
  const uint32_t left = (below & 255) - (below & 255) * sourceAlpha / 255, alpha = left + sourceAlpha;
  auto channel = [&](int shift) {
    return ((below >> shift & 255) * left + (above >> shift & 255) * sourceAlpha) / alpha << shift;
  };
  return channel(24) | channel(16) | channel(8) | alpha;
}

int sign(int v) { return (v > 0) - (v < 0); }

}  // namespace

Pixmap::Pixmap(int width, int height, bool alpha)
    : w_(std::max(width, 0)),
      h_(std::max(height, 0)),
      opaque_(!alpha),
      data_(static_cast<size_t>(w_) * h_, opaque_ ? 255 : 0) {}

uint32_t Pixmap::pixel(int x, int y) const {
  return x < 0 || y < 0 || x >= w_ || y >= h_ ? 0 : data_[static_cast<size_t>(y) * w_ + x];
}

void Pixmap::store(int x, int y, uint32_t colour) {
  if (x < 0 || y < 0 || x >= w_ || y >= h_) return;
  data_[static_cast<size_t>(y) * w_ + x] = opaque_ ? colour | 255 : colour;
}

void Pixmap::drawPixel(int x, int y, uint32_t colour) {
  store(x, y, blending_ ? sourceOver(pixel(x, y), colour) : colour);
}

void Pixmap::draw(const Pixmap& source, int x, int y) { draw(source, x, y, {0, 0, source.w_, source.h_}); }

void Pixmap::draw(const Pixmap& source, int x, int y, Rect area) {
  const int left = std::max({0, -x, -area.x}), right = std::min({area.w, w_ - x, source.w_ - area.x});
  const int top = std::max({0, -y, -area.y}), bottom = std::min({area.h, h_ - y, source.h_ - area.y});
  for (int row = top; row < bottom; row++) {
    const uint32_t* from = source.data_.data() + static_cast<size_t>(area.y + row) * source.w_ + area.x;
    uint32_t* to = data_.data() + static_cast<size_t>(y + row) * w_ + x;
    for (int column = left; column < right; column++) {
      const uint32_t colour = blending_ ? sourceOver(to[column], from[column]) : from[column];
      to[column] = opaque_ ? colour | 255 : colour;
    }
  }
}

void Pixmap::fill(Rect r, uint32_t colour) {
  for (int y = std::max(r.y, 0); y < std::min(r.y + r.h, h_); y++)
    for (int x = std::max(r.x, 0); x < std::min(r.x + r.w, w_); x++) drawPixel(x, y, colour);
}

void Pixmap::fillCircle(int cx, int cy, int radius, uint32_t colour) {
  auto rows = [&](int halfWidth, int distance) {
    fill({cx - halfWidth, cy + distance, 2 * halfWidth + 1, 1}, colour);
    fill({cx - halfWidth, cy - distance, 2 * halfWidth + 1, 1}, colour);
  };
  int f = 1 - radius, dx = 1, dy = -2 * radius, x = 0, y = radius;
  rows(0, radius);
  fill({cx - radius, cy, 2 * radius + 1, 1}, colour);
  while (x < y) {
    if (f >= 0) {
      y--;
      dy += 2;
      f += dy;
    }
    x++;
    dx += 2;
    f += dx;
    rows(x, y);
    rows(y, x);
  }
}

void Pixmap::drawCircle(int cx, int cy, int radius, uint32_t colour) {
  auto corners = [&](int x, int y) {
    drawPixel(cx + x, cy + y, colour);
    drawPixel(cx - x, cy - y, colour);
    drawPixel(cx + y, cy - x, colour);
    drawPixel(cx - y, cy + x, colour);
  };
  int x = 0, y = radius, p = (5 - 4 * radius) / 4;
  corners(x, y);
  while (x < y) {
    x++;
    if (p < 0) {
      p += 2 * x + 1;
    } else {
      y--;
      p += 2 * (x - y) + 1;
    }
    if (x > y) break;
    corners(x, y);
    if (x < y) corners(-x, y);
  }
}

void Pixmap::drawLine(int x1, int y1, int x2, int y2, uint32_t colour) {
  const int width = std::abs(x2 - x1), height = std::abs(y2 - y1);
  const int longer = std::max(width, height), shorter = std::min(width, height);
  const int stepX = sign(x2 - x1), stepY = sign(y2 - y1);
  int error = 0;
  for (int i = 0; i <= longer; i++) {
    store(x1, y1, colour);
    error += 2 * shorter;
    const bool diagonal = error > longer;
    if (diagonal) error -= 2 * longer;
    if (diagonal || width >= height) x1 += stepX;
    if (diagonal || height > width) y1 += stepY;
  }
}

void Pixmap::drawRectangle(Rect r, uint32_t colour) {
  const int right = r.x + r.w - 1, bottom = r.y + r.h - 1;
  drawLine(r.x, r.y, right, r.y, colour);
  drawLine(r.x, r.y, r.x, bottom, colour);
  drawLine(right, bottom, right, r.y, colour);
  drawLine(right, bottom, r.x, bottom, colour);
}

Pixmap Pixmap::removeKeyColour(uint32_t colour) const {
  Pixmap result(w_, h_);
  std::replace_copy(data_.begin(), data_.end(), result.data_.begin(), colour, static_cast<uint32_t>(0));
  return result;
}

}  // namespace pavrek
