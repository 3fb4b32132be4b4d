// The page with the characters of an account.
#pragma once
#include "client/ui/menu/menu_page.h"
#include "client/ui/toolkit/buttons.h"
#include "client/ui/toolkit/character_preview.h"
#include "protocol/packets/server/characters.h"

namespace pavrek {

class CharacterSlot : public Table {
public:
  explicit CharacterSlot(const UiContext&);
  void show(const CharacterListEntry&);
  void clear();

  const std::shared_ptr<Button> loginButton, deleteButton;

private:
  const std::shared_ptr<Label> nameLabel_, levelLabel_;
  const std::shared_ptr<CharacterPreview> preview_;
  const std::shared_ptr<Image> staffSign_;
  const DrawablePtr spyPicture_, staffPicture_;
};

class CharacterSelectionPanel : public MenuPage {
public:
  explicit CharacterSelectionPanel(const UiContext&);
  void show(const std::vector<CharacterListEntry>&);  // the first three
  void reset() override;

  Callback<void(const CharacterListEntry&)> onLogin, onDelete;
  const std::shared_ptr<Button> createButton, passwordButton;

private:
  void choose(size_t place, const Callback<void(const CharacterListEntry&)>&);

  std::vector<std::shared_ptr<CharacterSlot>> slots_;
  std::vector<CharacterListEntry> characters_;
};

}  // namespace pavrek
