#include "client/ui/windows/character_info_window.h"

#include "client/state/pub_data_repository.h"
#include "client/ui/toolkit/buttons.h"
#include "client/ui/toolkit/icons.h"

namespace pavrek {

CharacterInfoWindow::CharacterInfoWindow(const UiContext& context, const std::string& picture)
    : GameWindow(context), rankIcon_(make<Image>()) {
  constexpr float left = 237, top = 250, pitch = 30, lineWidth = 135, lineHeight = 23;
  setPicture(picture);
  closesOnEscape = true;
  for (const char* line : {"name", "home", "class", "partner", "title", "", "guild", "rank"}) {
    const auto label = make<Label>("", textStyle(ui.skin));
    label->name = line;
    label->setShortened(true);
    label->setBounds(left, top - pitch * static_cast<float>(lines_.size()), lineWidth, lineHeight);
    addActor(label);
    lines_.push_back(label);
  }
  rankIcon_->setBounds(246, 15, 13, 13);
  addActor(rankIcon_);
  put(closingButton(*this, StandardButtonKind::OK), 281, 8);
}

void CharacterInfoWindow::showCharacter(CharacterIcon icon, const CharacterDetails& details) {
  const std::string lines[] = {
      TextUtil::capitalize(*details.name),  details.text2, ui.tables.getClass(details.classId).name,
      TextUtil::capitalize(*details.text3), details.text4, "",
      TextUtil::upperFirst(*details.text5), details.text6};
  for (std::size_t i = 0; i < lines_.size(); i++) lines_[i]->setText(lines[i]);
  rankIcon_->setDrawable(iconOf(ui.skin, forCharacterIcon(icon)));
}

}  // namespace pavrek
