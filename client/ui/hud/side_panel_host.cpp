#include "client/ui/hud/side_panel_host.h"

#include <optional>

#include "client/ui/hud/chat_input_bar.h"
#include "client/ui/hud/chat_panel.h"
#include "client/ui/hud/inventory_panel.h"
#include "client/ui/hud/news_panel.h"
#include "client/ui/hud/party_panel.h"
#include "client/ui/hud/players_panel.h"
#include "client/ui/hud/settings_panel.h"
#include "client/ui/hud/skills_panel.h"
#include "client/ui/hud/stats_panel.h"
#include "client/ui/toolkit/buttons.h"
#include "client/ui/toolkit/status_bar.h"
#include "protocol/data/enum_table.h"

namespace pavrek {

namespace {

struct Hint {
  UiText title, message;
};
struct ButtonRow {
  const char* name = "";
  HudPanel& (*panel)(const SidePanelHost&) = nullptr;
  std::optional<Hint> onHover = {}, onClick = {};
};

template <auto member> HudPanel& panelOf(const SidePanelHost& host) { return *(host.*member); }

using enum UiText;
using B = HudButton;
using Host = SidePanelHost;

constexpr EnumTable<HudButton, ButtonRow> rows{{
    {B::FRIENDS, {"friendsButton", {}, Hint{BUTTON, FRIENDS_LIST}}},
    {B::IGNORE, {"ignoreButton", {}, Hint{BUTTON, IGNORE_LIST}}},
    {B::INVENTORY, {"inventoryButton", panelOf<&Host::inventoryPanel>, Hint{BUTTON, BUTTON_OVER_INVENTORY}}},
    {B::MAP, {"mapButton", {}, Hint{BUTTON, BUTTON_OVER_MAP}}},
    {B::ACTIVE_SKILLS,
     {"activeSkillsButton", panelOf<&Host::skillsPanel>, Hint{BUTTON, BUTTON_OVER_ACTIVE_SKILLS}}},
    {B::PASSIVE_SKILLS, {"passiveSkillsButton", {}, Hint{BUTTON, BUTTON_OVER_PASSIVE_SKILLS}}},
    {B::CHAT,
     {"chatButton", panelOf<&Host::chatPanel>, Hint{BUTTON, BUTTON_OVER_CHAT}, Hint{ACTION, OPENED_CHAT}}},
    {B::STATS, {"statsButton", panelOf<&Host::statsPanel>, Hint{BUTTON, BUTTON_OVER_STATS}}},
    {B::PLAYERS,
     {"playersButton", panelOf<&Host::playersPanel>, Hint{BUTTON, BUTTON_OVER_PLAYERS_LIST},
      Hint{ACTION, OPENED_PLAYERS_LIST}}},
    {B::PARTY, {"partyButton", panelOf<&Host::partyPanel>, {}, Hint{BUTTON, BUTTON_OVER_PARTY}}},
    {B::KEYBINDS, {"keybindsButton", {}, Hint{BUTTON, BUTTON_OVER_KEYBINDS}}},
    {B::SETTINGS, {"settingsButton", panelOf<&Host::settingsPanel>, Hint{BUTTON, BUTTON_OVER_SETTINGS}}},
    {B::HELP, {"helpButton", {}, Hint{BUTTON, BUTTON_OVER_HELP}, Hint{ACTION, BUTTON_OVER_HELP}}},
}};

ButtonStyle styleOf(const Skin& skin, HudButton which) {
  const int number = static_cast<int>(which), socialButtons = static_cast<int>(B::INVENTORY);
  if (number >= socialButtons) return litButtonStyle(skin, "HudButton", number - socialButtons);
  const DrawablePtr lit = skin.drawable("SocialButton" + std::to_string(number + socialButtons));  // next row
  return {.up = skin.drawable("SocialButton" + std::to_string(number)), .down = lit, .over = lit};
}

}  // namespace

SidePanelHost::SidePanelHost(const UiContext& ui)
    : statusBar(make<StatusBar>(ui)),
      chatInputBar(make<ChatInputBar>(ui)),
      newsPanel(make<NewsPanel>(ui)),
      inventoryPanel(make<InventoryPanel>(ui)),
      skillsPanel(make<SkillsPanel>(ui)),
      chatPanel(make<ChatPanel>(ui)),
      statsPanel(make<StatsPanel>(ui)),
      partyPanel(make<PartyPanel>(ui)),
      playersPanel(make<PlayersPanel>(ui)),
      settingsPanel(make<SettingsPanel>(ui)),
      panelPlace_(make<Container>(newsPanel)) {
  name = "SidePanelHost";
  for (const ButtonRow& row : rows) {
    const auto button = actionImageButton(ui, styleOf(ui.skin, static_cast<HudButton>(buttons_.size())));
    buttons_.push_back(button);
    button->name = row.name;
    const auto say = [&bar = *statusBar](const Hint& hint) {
      return [&bar, hint] { bar.show(hint.title, hint.message); };
    };
    if (row.panel) onChange(*button, [this, &panel = row.panel(*this)] { showPanel(panel); });
    if (row.onHover) onHover(*button, say(*row.onHover));
    if (row.onClick) onChange(*button, say(*row.onClick));
  }

  const auto left = groupOf(Group::VERTICAL, column(HudButton::INVENTORY, HudButton::STATS), 1);
  const auto right = groupOf(Group::VERTICAL, column(HudButton::PLAYERS, HudButton::HELP), 1);
  right->pad.top = 20;
  const auto middle = make<Table>();
  middle->defaults().align(Align::TOP | Align::LEFT);
  middle->add(left);
  middle->add(panelPlace_).expand().align(Align::CENTRE);
  middle->add(right);

  defaults().align(Align::TOP | Align::LEFT);
  add(chatInputBar).grow(1, 0).pad(0, 17, 0, 13);
  add(groupOf(Group::HORIZONTAL, column(HudButton::FRIENDS, HudButton::IGNORE)))
      .pad(3, 0, 0, 14)
      .align(Align::RIGHT);
  row();
  add(middle).span(2).pad(0, 62, 0, 14).expand().fill(1, 0);
  row();
  add(statusBar).span(2).pad(0, 99, 10, 11).grow(1, 0);
}

void SidePanelHost::showPanel(HudPanel& panel) {
  panelPlace_->setActor(panel.shared_from_this());
  panel.takeWheel();
}

std::vector<ActorPtr> SidePanelHost::column(HudButton first, HudButton last) const {
  return {buttons_.begin() + static_cast<int>(first), buttons_.begin() + static_cast<int>(last) + 1};
}

}  // namespace pavrek
