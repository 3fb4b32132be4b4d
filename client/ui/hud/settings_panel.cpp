#include "client/ui/hud/settings_panel.h"

#include "client/core/settings.h"
#include "protocol/data/enum_table.h"

namespace pavrek {

namespace {

struct Row {
  const char* name = "";
  std::array<std::optional<UiText>, 4> choices = {};
};

using enum UiText;
constexpr std::array<std::optional<UiText>, 4> offOn = {DISABLED, ENABLED};

constexpr EnumTable<Setting, Row> rows{{
    {Setting::SOUND, {"soundRow", offOn}},
    {Setting::BALLOONS, {"balloonsRow", offOn}},
    {Setting::MUSIC, {"musicRow", offOn}},
    {Setting::CHAT_FILTER, {"chatFilterRow", {DISABLED, NORMAL, EXCLUSIVE}}},
    // In each language, this text is the language's own name.
    {Setting::LANGUAGE,
     {"languageRow", {CURRENT_LANGUAGE, CURRENT_LANGUAGE, CURRENT_LANGUAGE, CURRENT_LANGUAGE}}},
    {Setting::WHISPERS, {"whispersRow", offOn}},
    {Setting::INTERACTIONS, {"interactionsRow", offOn}},
}};

}  // namespace

SettingsPanel::SettingsPanel(const UiContext& context) : HudPanel(context, "SettingsPanel") {
  for (const Row& row : rows) {
    std::vector<UiText> choices;
    for (const auto& choice : row.choices) {
      if (choice) choices.push_back(*choice);
    }
    const auto which = static_cast<Setting>(rows_.size());
    const auto widget = rows_.emplace_back(make<TextSettingRow>(ui, choices));
    widget->name = row.name;
    onChange(*widget, [this, which, &widget = *widget] { onChoose(which, widget.value()); });
  }

  pad(24, 109, 7, 11);
  defaults().size(125, 15).space(3, 3, 3, 115);
  using enum Setting;
  const std::optional<Setting> places[][2] = {
      {SOUND, BALLOONS}, {MUSIC, {}}, {{}, CHAT_FILTER}, {LANGUAGE, {}}, {WHISPERS, INTERACTIONS}};
  for (const auto& line : places) {
    for (const auto& place : line) place ? add(rows_[static_cast<std::size_t>(*place)]) : add();
    Table::row();
  }
}

}  // namespace pavrek
