#include "framework/skin.h"

#include <stdexcept>

namespace pavrek {

const TextureRegion* Skin::findRegion(const std::string& name) const {
  if (auto* added = find<TextureRegion>(name)) return added;
  return atlas_.find(name);
}

const TextureRegion& Skin::region(const std::string& name) const {
  if (auto* region = findRegion(name)) return *region;
  throw std::runtime_error("No TextureRegion or Texture registered with name: " + name);
}

DrawablePtr Skin::drawable(const std::string& name) const {
  if (auto* added = find<DrawablePtr>(name)) return *added;
  if (auto* region = findRegion(name)) return regionDrawable(*region);
  throw std::runtime_error(
      "No Drawable, NinePatch, TextureRegion, Texture, or Sprite registered with name: " + name);
}

DrawablePtr Skin::newDrawable(const std::string& name, const Colour& tint) const {
  return drawable(name)->tint(tint);
}

FontPtr Skin::font(const std::string& name) const {
  if (auto* added = find<FontPtr>(name)) return *added;
  throw std::runtime_error("No Font registered with name: " + name);
}

void Skin::failWithoutType(std::string getter, const std::string& name) {
  // Compilers write "... get(...) const [with T = pavrek::LabelStyle; ...]", or without the "with".
  if (size_t start = getter.find("T = "); start != std::string::npos) {
    getter = getter.substr(start + 4);
    getter.resize(getter.find_first_of(";]"));
    getter.erase(0, getter.rfind(':') + 1);
  }
  throw std::runtime_error("No " + getter + " registered with name: " + name);
}

}  // namespace pavrek
