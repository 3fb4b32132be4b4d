#include <png.h>

#include <algorithm>
#include <bit>

#include "framework/pixmap.h"

namespace pavrek {
namespace {

struct Reader {  // little-endian numbers; 0 beyond the end
  std::string_view bytes;
  uint32_t number(size_t at, int size) const {
    uint32_t value = 0;
    for (int i = 0; i < size && at + i < bytes.size(); i++)
      value |= static_cast<uint32_t>(static_cast<uint8_t>(bytes[at + i])) << (8 * i);
    return value;
  }
  uint32_t u16(size_t at) const { return number(at, 2); }
  uint32_t u32(size_t at) const { return number(at, 4); }
};

// The part of a pixel that the mask selects, stretched to 0..255 by repeating its bits.
uint32_t channel(uint32_t pixel, uint32_t mask) {
  if (mask == 0) return 0;
  const int shift = std::countr_zero(mask), bits = std::bit_width(mask >> shift);
  uint32_t value = (pixel & mask) >> shift;
  if (bits >= 8) return value >> (bits - 8);
  value <<= 8 - bits;
  for (int filled = bits; filled < 8; filled *= 2) value |= value >> filled;
  return value;
}

}  // namespace

std::optional<Pixmap> Pixmap::fromBitmap(std::string_view resource) {
  const Reader in = {resource};
  const uint32_t header = in.u32(0);
  const bool old = header == 12;  // 16-bit sizes, palette entries of three bytes
  if (!old && header != 40 && header != 56 && header != 108 && header != 124) return {};
  const int64_t width = old ? static_cast<int64_t>(in.u16(4)) : static_cast<int32_t>(in.u32(4));
  const int64_t signedHeight = old ? static_cast<int64_t>(in.u16(6)) : static_cast<int32_t>(in.u32(8));
  const int64_t height = signedHeight < 0 ? -signedHeight : signedHeight;
  if (width < 1 || width > largestSide || height < 1 || height > largestSide) return {};

  const uint32_t bits = in.u16(old ? 10 : 14), compression = old ? 0 : in.u32(16);
  const bool indexed = bits == 1 || bits == 4 || bits == 8, masked = compression == 3;
  if (!indexed && bits != 16 && bits != 24 && bits != 32) return {};
  if (compression != 0 && !(masked && (bits == 16 || bits == 32))) return {};

  size_t start = header + (masked && header == 40 ? 12 : 0);
  std::vector<uint32_t> palette;
  if (indexed) {
    const size_t entrySize = old ? 3 : 4, listed = old ? 0 : in.u32(32),
                 entries = listed ? listed : static_cast<size_t>(1) << bits;
    if (entries > resource.size() / entrySize) return {};
    for (size_t i = 0; i < entries; i++) palette.push_back(in.number(start + i * entrySize, 3) << 8 | 255);
    palette.resize(256, 255);
    start += entries * entrySize;
  }
  const size_t rowSize = (width * bits + 31) / 32 * 4;
  if (resource.size() < start + rowSize * height) return {};

  // The masks lie right behind the first 40 bytes, whether these are the whole header or not.
  const uint32_t red = masked ? in.u32(40) : 0x7c00, green = masked ? in.u32(44) : 0x3e0,
                 blue = masked ? in.u32(48) : 0x1f;
  Pixmap picture(static_cast<int>(width), static_cast<int>(height), false);
  for (int64_t y = 0; y < height; y++) {  // a loop for each kind, because whole maps are read at once
    const size_t place = start + rowSize * (signedHeight < 0 ? y : height - 1 - y);
    const auto* row = reinterpret_cast<const uint8_t*>(resource.data()) + place;
    uint32_t* to = picture.data_.data() + y * width;
    if (bits == 8) {
      for (int64_t x = 0; x < width; x++) to[x] = palette[row[x]];
    } else if (indexed) {
      for (int64_t x = 0; x < width; x++)
        to[x] = palette[row[x * bits / 8] >> (8 - bits - x * bits % 8) & ((1u << bits) - 1)];
    } else if (bits == 24) {
      for (int64_t x = 0; x < width; x++, row += 3)
        to[x] = static_cast<uint32_t>(row[2]) << 24 | row[1] << 16 | row[0] << 8 | 255;
    } else if (bits == 32 && !masked) {
      for (int64_t x = 0; x < width; x++, row += 4)
        to[x] = static_cast<uint32_t>(row[2]) << 24 | row[1] << 16 | row[0] << 8 | row[3];
    } else {
      for (int64_t x = 0; x < width; x++) {
        const uint32_t p = in.number(place + x * (bits / 8), static_cast<int>(bits / 8));
        to[x] = channel(p, red) << 24 | channel(p, green) << 16 | channel(p, blue) << 8 | 255;
      }
    }
  }
  if (bits == 32 && !masked) {
    // Most programs leave the fourth byte of a pixel at 0 and mean an opaque picture.
    picture.opaque_ = std::ranges::none_of(picture.data_, [](uint32_t p) { return p & 255; });
    if (picture.opaque_)
      for (uint32_t& p : picture.data_) p |= 255;
  }
  return picture;
}

// The library's name for the bytes of 0xRRGGBBAA as they lie in memory.
constexpr uint32_t pngFormat = std::endian::native == std::endian::little ? PNG_FORMAT_ABGR : PNG_FORMAT_RGBA;

Pixmap Pixmap::fromPng(std::string_view file) {
  png_image image = {.version = PNG_IMAGE_VERSION};
  if (png_image_begin_read_from_memory(&image, file.data(), file.size()) && image.width <= largestSide &&
      image.height <= largestSide) {
    image.format = pngFormat;
    Pixmap picture(static_cast<int>(image.width), static_cast<int>(image.height));
    if (png_image_finish_read(&image, nullptr, picture.data_.data(), 0, nullptr)) return picture;
  }
  png_image_free(&image);
  logLine("A picture cannot be read: " + std::string(image.message));
  return Pixmap();
}

std::string Pixmap::toPng() const {
  png_image image = {.version = PNG_IMAGE_VERSION,
                     .width = static_cast<png_uint_32>(w_),
                     .height = static_cast<png_uint_32>(h_)};
  image.format = pngFormat;
  png_alloc_size_t size = 0;
  std::string file;
  if (png_image_write_to_memory(&image, nullptr, &size, 0, data_.data(), 0, nullptr)) {
    file.resize(size);
    png_image_write_to_memory(&image, file.data(), &size, 0, data_.data(), 0, nullptr);
  }
  return file;
}

}  // namespace pavrek
