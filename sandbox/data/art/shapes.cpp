#include "sandbox/data/art/shapes.h"

#include "sandbox/data/art/noise.h"

namespace pavrek::sandbox {
namespace {

// Visits the unpainted pixels beside painted ones.
template <class Visit> void forRim(const Picture& p, const Visit& visit) {
  const std::vector<Colour>& c = p.pixels;
  std::size_t i = 0;
  for (int y = 0; y < p.h; y++)
    for (int x = 0; x < p.w; x++, i++)
      if (!c[i] &&
          ((x && c[i - 1]) || (x + 1 < p.w && c[i + 1]) || (y && c[i - p.w]) || (y + 1 < p.h && c[i + p.w])))
        visit(i);
}

}  // namespace

void outline(Picture& t, Colour c) {
  forRim(Picture(t), [&](std::size_t i) { t.pixels[i] = c; });
}

void drawOver(Picture& t, const Picture& part, Colour rim) {
  forRim(part, [&](std::size_t i) {
    if (t.pixels[i]) t.pixels[i] = rim;
  });
  t.draw(part, 0, 0);
}

void fill(Picture& t, int x, int y, int w, int h, Colour c) {
  for (int j = y; j < y + h; j++)
    for (int i = x; i < x + w; i++) t.set(i, j, c);
}

void edge(Picture& t, int x, int y, int w, int h, Colour light, Colour dark) {
  fill(t, x, y, w, 1, light);
  fill(t, x, y, 1, h, light);
  fill(t, x, y + h - 1, w, 1, dark);
  fill(t, x + w - 1, y, 1, h, dark);
}

void line(Picture& t, Point a, Point b, Colour c) {
  const int steps = static_cast<int>(std::ceil(std::max({std::fabs(b.x - a.x), std::fabs(b.y - a.y), 1.})));
  for (int i = 0; i <= steps; i++)
    t.set(static_cast<int>(std::floor(a.x + (b.x - a.x) * i / steps)),
          static_cast<int>(std::floor(a.y + (b.y - a.y) * i / steps)), c);
}

void paint(Picture& t, int x0, int y0, int w, int h, const std::function<Colour(int, int)>& colourAt) {
  for (int y = y0; y < y0 + h; y++)
    for (int x = x0; x < x0 + w; x++)
      if (const Colour c = colourAt(x, y)) t.set(x, y, c);
}

void ball(Picture& t, double cx, double cy, double rx, double ry, const Ramp& ramp, double dark, double light,
          std::uint32_t seed, double rough) {
  for (int y = static_cast<int>(cy - ry - 2); y <= cy + ry + 2; y++)
    for (int x = static_cast<int>(cx - rx - 2); x <= cx + rx + 2; x++) {
      const double a = (x + .5 - cx) / rx, b = (y + .5 - cy) / ry, d = a * a + b * b;
      const double bump = noise(x / 2, y / 2, seed) - .5;
      if (d > 1 + 2 * rough * bump) continue;
      const double lit = .5 - .35 * a - .5 * b + (rough > 0 ? .25 * bump : 0) - (d > .8 ? .25 : 0);
      t.set(x, y, shade(ramp, dark + (light - dark) * std::clamp(lit, 0., 1.)));
    }
}

void limb(Picture& t, Point a, Point b, double r0, double r1, const Ramp& ramp, double dark, double light) {
  const double dx = b.x - a.x, dy = b.y - a.y, length = dx * dx + dy * dy, margin = std::max(r0, r1) + 1;
  for (int y = static_cast<int>(std::min(a.y, b.y) - margin); y <= std::max(a.y, b.y) + margin; y++)
    for (int x = static_cast<int>(std::min(a.x, b.x) - margin); x <= std::max(a.x, b.x) + margin; x++) {
      const double px = x + .5 - a.x, py = y + .5 - a.y;
      const double along = length > 0 ? std::clamp((px * dx + py * dy) / length, 0., 1.) : 0;
      const double qx = px - along * dx, qy = py - along * dy, radius = r0 + (r1 - r0) * along;
      if (qx * qx + qy * qy > radius * radius) continue;
      const double lit = std::clamp(.62 - .42 * qx / radius - .32 * qy / radius, 0., .999);
      t.set(x, y, shade(ramp, dark + (light - dark) * lit));
    }
}

void tube(Picture& t, const std::vector<Point>& points, double radius, const Ramp& ramp, double dark,
          double light) {
  for (std::size_t i = 1; i < points.size(); i++)
    limb(t, points[i - 1], points[i], radius, radius, ramp, dark, light);
}

void ring(Picture& t, double cx, double cy, double rx, double ry, double thickness, const Ramp& ramp,
          double dark, double light) {
  for (int y = static_cast<int>(cy - ry - 1); y <= cy + ry + 1; y++)
    for (int x = static_cast<int>(cx - rx - 1); x <= cx + rx + 1; x++) {
      const double a = (x + .5 - cx) / rx, b = (y + .5 - cy) / ry, d = std::hypot(a, b);
      const double depth = (1 - d) * std::min(rx, ry) / thickness;  // 0 at the outer rim, 1 at the inner one
      if (depth < 0 || depth > 1 || d == 0) continue;
      const double outwards = 1 - 2 * depth, lit = .5 - outwards * (.4 * a + .5 * b) / d;
      t.set(x, y, shade(ramp, dark + (light - dark) * std::clamp(lit, 0., .999)));
    }
}

void plate(Picture& t, const std::vector<Point>& corners, const Ramp& ramp, double brightness, double bevel,
           double contrast) {
  double left = 1e9, right = -1e9, top = 1e9, bottom = -1e9, area = 0;
  const std::size_t n = corners.size();
  for (std::size_t i = 0; i < n; i++) {
    const Point a = corners[i], b = corners[(i + 1) % n];
    left = std::min(left, a.x);
    right = std::max(right, a.x);
    top = std::min(top, a.y);
    bottom = std::max(bottom, a.y);
    area += a.x * b.y - b.x * a.y;
  }
  const double turn = area > 0 ? 1 : -1;
  for (int y = static_cast<int>(std::floor(top)); y <= bottom; y++)
    for (int x = static_cast<int>(std::floor(left)); x <= right; x++) {
      const double px = x + .5, py = y + .5;
      bool inside = false;
      double nearest = 1e9, lit = 0;
      for (std::size_t i = 0; i < n; i++) {
        const Point a = corners[i], b = corners[(i + 1) % n];
        const double dx = b.x - a.x, dy = b.y - a.y, length = std::hypot(dx, dy);
        if ((a.y > py) != (b.y > py) && px < a.x + dx * (py - a.y) / dy) inside = !inside;
        if (length == 0) continue;
        const double along = std::clamp(((px - a.x) * dx + (py - a.y) * dy) / (length * length), 0., 1.);
        const double distance = std::hypot(px - a.x - along * dx, py - a.y - along * dy);
        if (distance >= nearest) continue;
        nearest = distance;
        const double outX = turn * dy / length, outY = -turn * dx / length;
        lit = -(.6 * outX + .8 * outY);
      }
      if (inside) t.set(x, y, shade(ramp, brightness + (nearest < bevel ? contrast * lit : 0)));
    }
}

void block(Picture& t, int x, int y, int right, int left, int height, const Ramp& ramp, double top,
           double leftFace, double rightFace) {
  const auto rimmed = [height](int z) { return z == height - 1 ? .8 : z == 0 ? -.8 : 0; };
  for (int i = 0; i < left; i++)
    for (int z = 0; z < height; z++) t.set(x - 1 - i, y - i / 2 - z, shade(ramp, leftFace + rimmed(z)));
  for (int i = 0; i < right; i++)
    for (int z = 0; z < height; z++) t.set(x + i, y - i / 2 - z, shade(ramp, rightFace + rimmed(z)));
  for (int i = 0; i < right; i++)
    for (int j = 0; j < left; j++)
      for (int k : {0, 1})
        t.set(x + i - j - k, y - height - (i + j) / 2,
              shade(ramp, top + (i == right - 1 || j == left - 1 ? .6 : 0)));
}

}  // namespace pavrek::sandbox
