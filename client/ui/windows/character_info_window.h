// The part that paperdoll and book share: who the character is, and the button that closes the window.
#pragma once
#include <vector>

#include "client/ui/toolkit/game_window.h"
#include "framework/image.h"
#include "framework/label.h"
#include "protocol/packets/server/characters.h"

namespace pavrek {

class CharacterInfoWindow : public GameWindow {
public:
  void showCharacter(CharacterIcon, const CharacterDetails&);

protected:
  CharacterInfoWindow(const UiContext&, const std::string& picture);  // leaves its first cell free

private:
  const std::shared_ptr<Image> rankIcon_;
  std::vector<std::shared_ptr<Label>> lines_;
};

}  // namespace pavrek
