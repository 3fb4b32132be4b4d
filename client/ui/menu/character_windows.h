// A new character, and the wait for the game.
#pragma once
#include "client/ui/toolkit/buttons.h"
#include "client/ui/toolkit/character_preview.h"
#include "client/ui/toolkit/game_window.h"
#include "client/ui/toolkit/setting_row.h"
#include "framework/text_field.h"

namespace pavrek {

class CharacterCreationWindow : public GameWindow {
public:
  explicit CharacterCreationWindow(const UiContext&);
  void open(Actor& layer) override;

  const std::shared_ptr<TextField> nameField;
  const std::shared_ptr<CharacterPreview> preview;  // as chosen
  const std::shared_ptr<Button> okButton;

protected:
  void reset() override;

private:
  std::shared_ptr<ImageSettingRow> addRow(Table& form, const char* name, int firstValue, int count);
  void showChoice();

  std::shared_ptr<ImageSettingRow> gender_, hairStyle_, hairColour_, skin_;
};

struct LoadingWindow : GameWindow {
  explicit LoadingWindow(const UiContext&);
  const std::shared_ptr<Label> stateLabel;
};

}  // namespace pavrek
