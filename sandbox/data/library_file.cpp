#include "sandbox/data/library_file.h"

#include <cstdint>
#include <unordered_map>
#include <vector>

namespace pavrek::sandbox {
namespace {

void put(std::string& s, std::size_t at, std::uint32_t value, int bytes) {
  for (int i = 0; i < bytes; i++) s[at + i] = static_cast<char>(value >> (8 * i));
}
void put2(std::string& s, std::size_t at, std::uint32_t value) { put(s, at, value, 2); }
void put4(std::string& s, std::size_t at, std::uint32_t value) { put(s, at, value, 4); }

std::size_t roundedUp(std::size_t size, std::size_t step) { return (size + step - 1) / step * step; }

constexpr std::uint32_t resourceAddress = 0x1000, resourceOffset = 0x200, peHeader = 0x40;
constexpr std::uint32_t subdirectory = 0x80000000, bitmapType = 2, american = 0x409;

// The tree of the resource section: type, ids, languages, data entries, then the bitmaps.
std::string resourceSection(const std::map<int, std::string>& bitmaps) {
  const auto count = static_cast<std::uint32_t>(bitmaps.size());
  const std::uint32_t languages = 40 + 8 * count, entries = languages + 24 * count;
  std::string s(roundedUp(entries + 16 * count, 4), '\0');
  put2(s, 14, 1);
  put4(s, 16, bitmapType);
  put4(s, 20, subdirectory | 24);
  put2(s, 24 + 14, count);
  std::unordered_map<std::string, std::uint32_t> stored;
  std::uint32_t k = 0;
  for (const auto& [id, bitmap] : bitmaps) {
    const auto [place, isNew] = stored.emplace(bitmap, static_cast<std::uint32_t>(s.size()));
    if (isNew) {
      s += bitmap;
      s.resize(roundedUp(s.size(), 4));
    }
    const std::uint32_t language = languages + 24 * k, entry = entries + 16 * k;
    put4(s, 40 + 8 * k, static_cast<std::uint32_t>(id));
    put4(s, 44 + 8 * k, subdirectory | language);
    put2(s, language + 14, 1);
    put4(s, language + 16, american);
    put4(s, language + 20, entry);
    put4(s, entry, resourceAddress + place->second);
    put4(s, entry + 4, static_cast<std::uint32_t>(bitmap.size()));
    k++;
  }
  return s;
}

std::string headers(std::uint32_t used, std::uint32_t padded) {
  std::string h(resourceOffset, '\0');
  h.replace(0, 2, "MZ");
  put4(h, 0x3C, peHeader);
  h.replace(peHeader, 2, "PE");
  put2(h, peHeader + 4, 0x14C);
  put2(h, peHeader + 6, 1);  // number of sections
  put2(h, peHeader + 20, 224);
  put2(h, peHeader + 22, 0x2102);
  constexpr std::uint32_t optional = peHeader + 24;
  put2(h, optional, 0x10B);
  put4(h, optional + 8, padded);
  put4(h, optional + 20, resourceAddress);
  put4(h, optional + 24, resourceAddress);
  put4(h, optional + 28, 0x10000000);
  put4(h, optional + 32, 0x1000);
  put4(h, optional + 36, resourceOffset);
  put2(h, optional + 40, 4);
  put2(h, optional + 48, 4);
  put4(h, optional + 56, static_cast<std::uint32_t>(resourceAddress + roundedUp(used, 0x1000)));
  put4(h, optional + 60, resourceOffset);
  put2(h, optional + 68, 2);
  for (std::uint32_t stackOrHeap : {72, 80}) {
    put4(h, optional + stackOrHeap, 0x100000);
    put4(h, optional + stackOrHeap + 4, 0x1000);
  }
  put4(h, optional + 92, 16);
  put4(h, optional + 112, resourceAddress);
  put4(h, optional + 116, used);
  constexpr std::uint32_t section = optional + 224;
  h.replace(section, 5, ".rsrc");
  put4(h, section + 8, used);
  put4(h, section + 12, resourceAddress);
  put4(h, section + 16, padded);
  put4(h, section + 20, resourceOffset);
  put4(h, section + 36, 0x40000040);
  return h;
}

}  // namespace

std::string bitmapResource(const Picture& p) {
  constexpr int headerSize = 40, maxPalette = 256;
  std::unordered_map<Colour, int> indexes;
  std::vector<Colour> palette;
  std::vector<int> indexed(p.pixels.size());
  for (std::size_t i = 0; i < p.pixels.size() && palette.size() <= maxPalette; i++) {
    if (i && p.pixels[i] == p.pixels[i - 1]) {
      indexed[i] = indexed[i - 1];
      continue;
    }
    const Colour colour = p.pixels[i] & 0xFFFFFF;
    const auto [found, isNew] = indexes.emplace(colour, static_cast<int>(palette.size()));
    if (isNew) palette.push_back(colour);
    indexed[i] = found->second;
  }
  const bool small = palette.size() <= maxPalette;
  if (!small) palette.clear();
  const std::size_t row = roundedUp(static_cast<std::size_t>(small ? 1 : 3) * p.w, 4);
  const std::size_t pixels = headerSize + 4 * palette.size();
  std::string s(pixels + row * p.h, '\0');
  put4(s, 0, headerSize);
  put4(s, 4, static_cast<std::uint32_t>(p.w));
  put4(s, 8, static_cast<std::uint32_t>(p.h));
  put2(s, 12, 1);
  put2(s, 14, small ? 8 : 24);
  put4(s, 20, static_cast<std::uint32_t>(row * p.h));
  put4(s, 32, static_cast<std::uint32_t>(palette.size()));
  for (std::size_t i = 0; i < palette.size(); i++) put4(s, headerSize + 4 * i, palette[i]);
  for (int y = 0; y < p.h; y++) {
    const std::size_t from = static_cast<std::size_t>(y) * p.w,
                      to = pixels + row * (p.h - 1 - y);  // the bottom row comes first
    for (int x = 0; x < p.w; x++) {
      if (small)
        s[to + x] = static_cast<char>(indexed[from + x]);
      else
        put(s, to + 3 * x, p.pixels[from + x], 3);
    }
  }
  return s;
}

std::string libraryFile(const std::map<int, std::string>& bitmaps) {
  std::string section = resourceSection(bitmaps);
  const auto used = static_cast<std::uint32_t>(section.size());
  section.resize(roundedUp(used, resourceOffset));
  return headers(used, static_cast<std::uint32_t>(section.size())) + section;
}

}  // namespace pavrek::sandbox
