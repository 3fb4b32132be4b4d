#include "client/ui/hud/players_panel.h"

#include "client/state/pub_data_repository.h"
#include "client/ui/toolkit/icons.h"
#include "client/ui/toolkit/labels.h"
#include "framework/button.h"
#include "framework/text.h"

namespace pavrek {

namespace {

constexpr uint32_t rowColour = 0x080000ff;

DrawablePtr pictureOf(const Skin& skin, PlayerFilter filter) {
  return skin.drawable("PlayerFilter" + std::to_string(static_cast<int>(filter)));
}

}  // namespace

PlayersPanel::PlayersPanel(const UiContext& context)
    : HudPanel(context, "PlayersPanel"),
      filterPicture_(make<Image>(pictureOf(ui.skin, filter_))),
      countLabel_(make<Label>("0", textStyle(ui.skin))),
      scrollPanel_(make<ScrollPanel>(ui)) {
  const auto filterButton = make<Button>(ButtonStyle{});
  filterButton->name = "filterButton";
  filterButton->add(filterPicture_);
  onChange(*filterButton, [this] { nextFilter(); });
  countLabel_->name = "countLabel";

  pad(1);
  add(filterButton).pad(1, 3, 2, 0).expand(1, 0).align(Align::LEFT);
  add(countLabel_).pad(1, 0, 2, 4).expand(1, 0).align(Align::RIGHT);
  row();
  add(scrollPanel_).span(2).maxSize(-1, listHeight).grow();
}

void PlayersPanel::nextFilter() {
  ui.playSound(SoundEffect::DIALOG_CLOSE);
  filter_ = static_cast<PlayerFilter>((static_cast<int>(filter_) + 1) % 4);
  filterPicture_->setDrawable(pictureOf(ui.skin, filter_));
  onFilter();
}

void PlayersPanel::setPlayers(const std::vector<OnlinePlayer>& players) {
  countLabel_->setNumber(static_cast<int64_t>(players.size()));
  std::vector<ActorPtr> rows;
  for (const OnlinePlayer& player : players) rows.push_back(newRow(player));
  scrollPanel_->scrollPane->setActor(columnOf(std::move(rows), 0, {}));
}

ActorPtr PlayersPanel::newRow(const OnlinePlayer& player) const {
  constexpr float columnWidth = 106;
  const auto row = make<Table>();
  row->touchable = Touchable::ENABLED;
  row->add(make<Image>(iconOf(ui.skin, forCharacterIcon(*player.icon))))
      .padLeft(6)
      .expand(1, 0)
      .align(Align::LEFT);
  row->defaults().align(Align::LEFT).padLeft(6).width(columnWidth);
  const std::string className = *player.classId > 0 ? *ui.tables.getClass(player.classId).name : "";
  for (const std::string& text :
       {TextUtil::capitalize(*player.name), *player.title, trim(*player.guildTag), className}) {
    const auto label = make<Label>(text.empty() ? "-" : text, textStyle(ui.skin, rowColour));
    label->setShortened(true);
    row->add(label);
  }
  row->cell(1).padLeft(2);  // the name, close to its icon
  onClick(
      *row, [this, name = *player.name] { onRightClick(name); }, 1);
  return row;
}

}  // namespace pavrek
