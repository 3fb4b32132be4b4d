#include "framework/packer.h"

#include <algorithm>
#include <bit>
#include <stdexcept>

namespace pavrek {
namespace {

constexpr int largestPage = 4096, ordinaryHeight = 2048;

// How far the black marks in a nine-patch's top row or left column stay from both ends of the picture inside.
std::pair<float, float> marked(const Pixmap& picture, bool topRow) {
  const int inner = (topRow ? picture.width() : picture.height()) - 2;
  auto black = [&](int i) { return (topRow ? picture.pixel(i, 0) : picture.pixel(0, i)) == 0x000000ff; };
  int first = 1, last = inner;
  while (first <= inner && !black(first)) first++;
  while (last >= first && !black(last)) last--;
  if (first > inner) return {0, 0};
  return {float(first - 1), float(inner - last)};
}

}  // namespace

Packer::Packer(int width, int height, int paddingAround)
    : pageWidth(width), pageHeight(height), padding(paddingAround) {}

Packer::Packer(const std::map<std::string, Pixmap>& pictures) : Packer(largestPage, ordinaryHeight) {
  if (pictures.empty()) return;
  int widest = 1, highest = 1;
  int64_t area = 0;
  for (const auto& [name, picture] : pictures) {
    const int w = picture.width() + 2 * padding, h = picture.height() + 2 * padding;
    widest = std::max(widest, w);
    highest = std::max(highest, h);
    area += int64_t(w) * h;
  }
  const auto need = int64_t(float(area) / 0.8f);  // pages are never filled without gaps
  pageWidth = int(std::bit_ceil(unsigned(widest)));
  pageHeight = int(std::bit_ceil(unsigned(highest)));
  while (need > int64_t(pageWidth) * pageHeight && (pageWidth < largestPage || pageHeight < largestPage)) {
    int& shorter = pageWidth > pageHeight ? pageHeight : pageWidth;
    shorter *= 2;
  }

  std::vector<const std::pair<const std::string, Pixmap>*> highestFirst;  // fills the shelves best
  for (const auto& entry : pictures) highestFirst.push_back(&entry);
  std::ranges::stable_sort(highestFirst, std::greater(), [](auto* entry) { return entry->second.height(); });
  for (const auto* entry : highestFirst) pack(entry->first, entry->second);
}

void Packer::pack(const std::string& name, const Pixmap& picture) {
  const bool ninePatch = name.ends_with(".9");
  const std::string key = ninePatch ? name.substr(0, name.size() - 2) : name;
  if (packed.contains(key)) return;

  Place place;
  Rect source = {0, 0, picture.width(), picture.height()};
  if (ninePatch) {
    source = {1, 1, picture.width() - 2, picture.height() - 2};
    const auto [left, right] = marked(picture, true);
    const auto [top, bottom] = marked(picture, false);
    place.splits = Sides{top, left, bottom, right};
  }
  Shelf& shelf = shelfFor(source.w, source.h);
  place.page = shelf.page;
  place.area = {shelf.used, shelf.top, source.w, source.h};
  pixmaps[place.page].draw(picture, place.area.x, place.area.y, source);
  shelf.used += source.w + padding;
  packed.emplace(key, place);
}

Packer::Shelf& Packer::shelfFor(int width, int height) {
  if (width + 2 * padding > pageWidth || height + 2 * padding > pageHeight)
    throw std::runtime_error("A picture of " + std::to_string(width) + " x " + std::to_string(height) +
                             " is too large for its atlas");
  Shelf* lowest = nullptr;
  for (Shelf& shelf : shelves) {
    const bool room = shelf.height >= height && shelf.used + width + padding <= pageWidth;
    if (room && (!lowest || shelf.height < lowest->height)) lowest = &shelf;
  }
  if (lowest && lowest->height <= 2 * height) return *lowest;  // a small picture would waste a high shelf

  const int top = shelves.empty() ? padding : shelves.back().top + shelves.back().height + padding;
  if (!shelves.empty() && top + height + padding <= pageHeight)
    return shelves.emplace_back(Shelf{pixmaps.size() - 1, top, height, padding});
  if (lowest) return *lowest;
  pixmaps.emplace_back(pageWidth, pageHeight).setBlending(false);
  return shelves.emplace_back(Shelf{pixmaps.size() - 1, padding, height, padding});
}

Atlas::Atlas(const Packer& packer) {
  std::vector<TexturePtr> pages;
  for (const Pixmap& page : packer.pages()) pages.push_back(std::make_shared<Texture>(page));
  for (const auto& [name, place] : packer.places())
    regions[name] = {.texture = pages[place.page], .area = place.area, .splits = place.splits};
}

const TextureRegion* Atlas::find(const std::string& name) const {
  const auto found = regions.find(name);
  return found == regions.end() ? nullptr : &found->second;
}

}  // namespace pavrek
