#include "client/ui/menu/menu_page.h"

#include "framework/random.h"

namespace pavrek {

MenuPage::MenuPage(const Skin& skin, const std::string& pictures, int count) : picture_(make<Image>()) {
  for (int i = 0; i < count; i++) pictures_.push_back(skin.drawable(pictures + std::to_string(i)));
  MenuPage::reset();
}

void MenuPage::reset() { picture_->setDrawable(*randomOf(pictures_)); }

}  // namespace pavrek
