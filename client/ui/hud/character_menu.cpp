#include "client/ui/hud/character_menu.h"

#include "client/ui/toolkit/buttons.h"

namespace pavrek {

CharacterMenu::CharacterMenu(const UiContext& ui, Actor& map) : map_(map) {
  using enum CharacterMenuAction;
  constexpr std::pair<CharacterMenuAction, const char*> entries[] = {
      {PAPER_DOLL, "paperdollEntry"}, {BOOK, "bookEntry"},    {JOIN, "joinEntry"},
      {INVITE, "inviteEntry"},        {TRADE, "tradeEntry"},  {WHISPER, "whisperEntry"},
      {FRIEND, "friendEntry"},        {IGNORE, "ignoreEntry"}};

  name = "CharacterMenu";
  touchable = Touchable::ENABLED;
  setBackground(ui.skin.newDrawable("CharacterMenu", {1, 1, 1, 0.5f}));
  const auto captions = make<Table>();
  captions->setBackground(ui.skin.drawable("CharacterMenuCaptions"));
  captions->pad(10, 0, 0, 0);
  captions->align(Align::TOP);
  for (const auto& [entry, picture] : entries) {
    const DrawablePtr lit = ui.skin.drawable(picture);
    const auto button = actionImageButton(ui, {.down = lit, .over = lit});
    button->name = picture;
    onChange(*button, [this, entry] { fireEvent(*this, CharacterMenuEvent{entry, playerId}); });
    captions->add(button);
    captions->row();
  }
  setActor(captions);
  pack();
}

void CharacterMenu::on(CharacterMenuAction entry, const Callback<void(int playerId)>& chosen) {
  onEvent<CharacterMenuEvent>(map_, [entry, chosen](const CharacterMenuEvent& event) {
    if (event.action == entry) chosen(event.playerId);
  });
}

}  // namespace pavrek
