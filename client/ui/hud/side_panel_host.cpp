#include "client/ui/hud/side_panel_host.h"

namespace pavrek {

namespace {

struct Hint {
  UiText title, message;
};
struct ButtonRow {
  const char* name;
  std::optional<Hint> onHover = {}, onClick = {};
};

const std::vector<ButtonRow>& buttonRows() {  // by HudButton
  using enum UiText;
  static const std::vector<ButtonRow> rows = {
      {"friendsButton", Hint{BUTTON, FRIENDS_LIST}},
      {"ignoreButton", Hint{BUTTON, IGNORE_LIST}},
      {"inventoryButton", Hint{BUTTON, BUTTON_OVER_INVENTORY}},
      {"mapButton", Hint{BUTTON, BUTTON_OVER_MAP}},
      {"activeSkillsButton", Hint{BUTTON, BUTTON_OVER_ACTIVE_SKILLS}},
      {"passiveSkillsButton", Hint{BUTTON, BUTTON_OVER_PASSIVE_SKILLS}},
      {"chatButton", Hint{BUTTON, BUTTON_OVER_CHAT}, Hint{ACTION, OPENED_CHAT}},
      {"statsButton", Hint{BUTTON, BUTTON_OVER_STATS}},
      {"playersButton", Hint{BUTTON, BUTTON_OVER_PLAYERS_LIST}, Hint{ACTION, OPENED_PLAYERS_LIST}},
      {"partyButton", {}, Hint{BUTTON, BUTTON_OVER_PARTY}},
      {"keybindsButton", Hint{BUTTON, BUTTON_OVER_KEYBINDS}},
      {"settingsButton", Hint{BUTTON, BUTTON_OVER_SETTINGS}},
      {"helpButton", Hint{BUTTON, BUTTON_OVER_HELP}, Hint{ACTION, BUTTON_OVER_HELP}},
  };
  return rows;
}

ButtonStyle styleOf(const Skin& skin, HudButton which) {
  const int number = static_cast<int>(which), first = static_cast<int>(HudButton::INVENTORY);
  if (number >= first) return litButtonStyle(skin, "HudButton", number - first);
  const DrawablePtr lit = skin.drawable("SocialButton" + std::to_string(number + first));
  return {.up = skin.drawable("SocialButton" + std::to_string(number)), .down = lit, .over = lit};
}

}  // namespace

SidePanelHost::SidePanelHost(const UiContext& ui)
    : statusBar(make<StatusBar>(ui)),
      newsPanel(make<NewsPanel>(ui)),
      panelPlace_(make<Container>(newsPanel)) {
  name = "SidePanelHost";
  for (const ButtonRow& row : buttonRows()) {
    const auto button = actionImageButton(ui, styleOf(ui.skin, static_cast<HudButton>(buttons_.size())));
    buttons_.push_back(button);
    button->name = row.name;
    const auto show = [&bar = *statusBar](const Hint& hint) {
      return [&bar, hint] { bar.show(hint.title, hint.message); };
    };
    if (row.onHover) onHover(*button, show(*row.onHover));
    if (row.onClick) onChange(*button, show(*row.onClick));
  }

  const auto left = groupOf(Group::VERTICAL, column(HudButton::INVENTORY, HudButton::STATS), 1);
  const auto right = groupOf(Group::VERTICAL, column(HudButton::PLAYERS, HudButton::HELP), 1);
  right->pad.top = 20;
  const auto middle = make<Table>();
  middle->defaults().align(Align::TOP | Align::LEFT);
  middle->add(left);
  middle->add(panelPlace_).expand();
  middle->add(right);

  defaults().align(Align::TOP | Align::LEFT);
  add().grow(1, 0).pad(0, 17, 0, 13);
  add(groupOf(Group::HORIZONTAL, column(HudButton::FRIENDS, HudButton::IGNORE)))
      .pad(3, 0, 0, 14)
      .align(Align::RIGHT);
  row();
  add(middle).span(2).pad(0, 62, 0, 14).expand().fill(1, 0);
  row();
  add(statusBar).span(2).pad(0, 99, 10, 11).grow();
}

std::vector<ActorPtr> SidePanelHost::column(HudButton first, HudButton last) const {
  return {buttons_.begin() + static_cast<int>(first), buttons_.begin() + static_cast<int>(last) + 1};
}

}  // namespace pavrek
