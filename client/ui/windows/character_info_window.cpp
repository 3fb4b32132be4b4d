#include "client/ui/windows/character_info_window.h"

#include "client/state/pub_data_repository.h"
#include "client/ui/toolkit/buttons.h"
#include "client/ui/toolkit/icons.h"

namespace pavrek {

CharacterInfoWindow::CharacterInfoWindow(const UiContext& context, const std::string& picture)
    : GameWindow(context), rankIcon_(make<Image>()) {
  setPicture(picture);
  closesOnEscape = true;
  const auto column = make<Table>();
  for (const char* line : {"name", "home", "class", "partner", "title", "", "guild", "rank"}) {
    const auto label = make<Label>("", textStyle(ui.skin));
    label->name = line;
    label->setShortened(true);
    column->add(label).span(2).size(135, 23).pad(0, 9, 7, 0);
    column->row();
    lines_.push_back(label);
  }
  column->cell(7).padBottom(3);  // the last line
  column->add(rankIcon_).pad(1, 0, 0, 3).expand();
  column->add(closingButton(*this, StandardButtonKind::OK));
  add().grow();
  add(column).pad(17, 0, 8, 13);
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
