#include "sandbox/data/art/easel.h"

namespace pavrek::sandbox {

std::vector<Point> Easel::allAt(const std::vector<Point>& points) const {
  std::vector<Point> placed;
  placed.reserve(points.size());
  for (const Point p : points) placed.push_back(at(p));
  return placed;
}

void Easel::ball(Point c, double rx, double ry, const Ramp& ramp, double dark, double light) const {
  const Point p = at(c);
  if (lying) std::swap(rx, ry);
  part(ramp, [&](Picture& q) { sandbox::ball(q, p.x, p.y, rx * scale, ry * scale, ramp, dark, light); });
}

void Easel::limb(Point a, Point b, double r0, double r1, const Ramp& ramp, double dark, double light) const {
  part(ramp, [&](Picture& q) { sandbox::limb(q, at(a), at(b), r0 * scale, r1 * scale, ramp, dark, light); });
}

void Easel::tube(const std::vector<Point>& points, double radius, const Ramp& ramp, double dark,
                 double light) const {
  part(ramp, [&](Picture& q) { sandbox::tube(q, allAt(points), radius * scale, ramp, dark, light); });
}

void Easel::ring(Point c, double rx, double ry, double thickness, const Ramp& ramp, double dark,
                 double light) const {
  const Point p = at(c);
  if (lying) std::swap(rx, ry);
  part(ramp, [&](Picture& q) {
    sandbox::ring(q, p.x, p.y, rx * scale, ry * scale, std::max(1.2, thickness * scale), ramp, dark, light);
  });
}

void Easel::plate(const std::vector<Point>& corners, const Ramp& ramp, double brightness, double bevel,
                  double contrast) const {
  part(ramp, [&](Picture& q) {
    sandbox::plate(q, allAt(corners), ramp, brightness, std::max(1., bevel * scale), contrast);
  });
}

void Easel::cloth(const std::vector<Point>& corners, const Ramp& ramp, int folds, double brightness) const {
  part(ramp, [&](Picture& q) {
    sandbox::plate(q, allAt(corners), ramp, brightness, std::max(1., 2.5 * scale), .8);
    double left = 1e9, right = -1e9, top = 1e9, bottom = -1e9;
    for (const Point p : corners) {
      left = std::min(left, p.x);
      right = std::max(right, p.x);
      top = std::min(top, p.y);
      bottom = std::max(bottom, p.y);
    }
    const double middle = (left + right) / 2;
    Picture creases(q.w, q.h);
    for (int k = 1; k <= folds; k++) {  // they spread towards the hem
      const double x = left + (right - left) * k / (folds + 1),
                   from = top + (bottom - top) * (k % 2 ? .35 : .5);
      const Point a = at({middle + (x - middle) * .6, from}), b = at({x, bottom});
      sandbox::line(creases, a, b, shade(ramp, brightness - 1));
      sandbox::line(creases, {a.x - 1, a.y + 1}, {b.x - 1, b.y}, shade(ramp, brightness + .9));
    }
    for (int y = 0; y < q.h; y++)
      for (int x = 0; x < q.w; x++)
        if (q.has(x, y) && creases.has(x, y)) q.set(x, y, creases.get(x, y));
  });
}

void Easel::line(Point a, Point b, Colour c) const { sandbox::line(t, at(a), at(b), c); }

void Easel::dot(Point p, Colour c, double width, double height) const {
  const Point q = at(p);
  if (lying) std::swap(width, height);
  const auto pixels = [&](double size) { return std::max(1, static_cast<int>(std::lround(size * scale))); };
  fill(t, static_cast<int>(std::floor(q.x)), static_cast<int>(std::floor(q.y)), pixels(width), pixels(height),
       c);
}

}  // namespace pavrek::sandbox
