#include "framework/skin.h"

#include <stdexcept>

namespace pavrek {

const TextureRegion& Skin::region(const std::string& name) const {
  if (const auto added = pictures_.find(name); added != pictures_.end()) return added->second;
  if (const TextureRegion* packed = atlas_.find(name)) return *packed;
  throw std::runtime_error("No picture is called " + name);
}

DrawablePtr Skin::drawable(const std::string& name) const { return regionDrawable(region(name)); }

DrawablePtr Skin::newDrawable(const std::string& name, const Colour& tint) const {
  return drawable(name)->tint(tint);
}

FontPtr Skin::font(const std::string& name) const {
  if (const auto added = fonts_.find(name); added != fonts_.end()) return added->second;
  throw std::runtime_error("No font is called " + name);
}

}  // namespace pavrek
