#include "client/ui/toolkit/buttons.h"

#include "client/ui/toolkit/game_window.h"
#include "protocol/data/enum_table.h"

namespace pavrek {

namespace {

std::shared_ptr<Button> soundingButton(const UiContext& ui, ButtonStyle style, SoundEffect sound) {
  auto button = make<Button>(std::move(style));
  onChange(*button, [&ui, sound] { ui.playSound(sound); });
  return button;
}

std::shared_ptr<Button> named(std::shared_ptr<Button> button, StandardButtonKind kind) {
  using enum StandardButtonKind;
  static constexpr EnumTable<StandardButtonKind, const char*> names{{
      {CONNECT, "connectButton"},
      {CANCEL, "cancelButton"},
      {LOGIN, "loginButton"},
      {DELETE, "deleteButton"},
      {OK, "okButton"},
      {BACK, "backButton"},
      {ADD, "addButton"},
      {NEXT, "nextButton"},
      {HISTORY, "historyButton"},
      {PROGRESS, "progressButton"},
  }};
  button->name = names[kind];
  return button;
}

}  // namespace

ButtonStyle litButtonStyle(const Skin& skin, const std::string& pictures, int row) {
  const auto picture = [&](int column) { return skin.drawable(pictures + std::to_string(2 * row + column)); };
  return {.up = picture(0), .down = picture(1), .over = picture(1)};
}

ButtonStyle standardButtonStyle(const Skin& skin, StandardButtonKind kind) {
  return litButtonStyle(skin, "StandardButton", static_cast<int>(kind));
}

std::shared_ptr<Button> actionButton(const UiContext& ui, StandardButtonKind kind) {
  return named(actionImageButton(ui, standardButtonStyle(ui.skin, kind)), kind);
}

std::shared_ptr<Button> actionImageButton(const UiContext& ui, ButtonStyle style) {
  return soundingButton(ui, std::move(style), SoundEffect::BUTTON_CLICK);
}

std::shared_ptr<Button> closingButton(GameWindow& window, StandardButtonKind kind) {
  return named(closingImageButton(window, standardButtonStyle(window.ui.skin, kind)), kind);
}

std::shared_ptr<Button> closingImageButton(GameWindow& window, ButtonStyle style) {
  auto button = soundingButton(window.ui, std::move(style), SoundEffect::DIALOG_CLOSE);
  onChange(*button, [&window] { window.close(); });
  return button;
}

std::shared_ptr<Button> raiseButton(const UiContext& ui) {
  constexpr float blinkSeconds = 1;
  const Skin& skin = ui.skin;
  const DrawablePtr blinking =
      stretchDrawable({}, {}, {skin.region("RaiseButton0"), skin.region("RaiseButton1")}, blinkSeconds);
  return make<Button>(ButtonStyle{.up = blinking});
}

std::shared_ptr<Button> actionMenuButton(const UiContext& ui, MainMenuButtonKind kind) {
  return actionImageButton(ui, litButtonStyle(ui.skin, "MainMenuButton", static_cast<int>(kind)));
}

std::shared_ptr<Button> actionMenuButton(const UiContext& ui, LoginButtonKind kind) {
  return actionImageButton(ui, litButtonStyle(ui.skin, "LoginButton", static_cast<int>(kind)));
}

std::shared_ptr<Button> closingMenuButton(const UiContext& ui) {
  const int cancel = static_cast<int>(LoginButtonKind::CANCEL);
  return soundingButton(ui, litButtonStyle(ui.skin, "LoginButton", cancel), SoundEffect::DIALOG_CLOSE);
}

std::shared_ptr<Button> labelButton(const UiContext& ui, const std::string& text) {
  auto label = make<HighlightLabel>(ui, text, TextColour::DIALOG, 8);
  label->highlighted = true;
  auto button = soundingButton(ui, {}, SoundEffect::TEXT_FIELD_FOCUS);
  button->add(label).grow();
  return button;
}

std::shared_ptr<Button> linkButton(const UiContext& ui, UiText key) {
  return labelButton(ui, ui.texts.getText(key));
}

TabButton::TabButton(const std::string& text, const TabButtonStyle& style)
    : TextButton(text, style), markedColour_(style.markedColour) {
  onChange(*this, [this] {
    if (isChecked()) marked = false;
  });
}

Colour TabButton::fontColour() const { return marked ? markedColour_ : TextButton::fontColour(); }

}  // namespace pavrek
