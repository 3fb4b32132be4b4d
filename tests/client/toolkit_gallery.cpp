// Draws the toolkit's windows and widgets, with the game's own pictures and texts. Saves each picture twice:
// as the game draws it, and as a window of 1280 x 960 shows it.
//   toolkit_gallery FOLDER
#include <cstdio>
#include <filesystem>

#include "client/ui/toolkit/amount_dialog.h"
#include "client/ui/toolkit/character_preview.h"
#include "client/ui/toolkit/choice_list_window.h"
#include "client/ui/toolkit/emote_bubble.h"
#include "client/ui/toolkit/fill_bar.h"
#include "client/ui/toolkit/form_window.h"
#include "client/ui/toolkit/hover_panels.h"
#include "client/ui/toolkit/inventory_grid.h"
#include "client/ui/toolkit/message_box.h"
#include "client/ui/toolkit/minimap.h"
#include "client/ui/toolkit/selectable_list.h"
#include "client/ui/toolkit/setting_row.h"
#include "client/ui/toolkit/status_bar.h"
#include "client/ui/toolkit/text_dialogs.h"
#include "tests/client/ui/toolkit_scene.h"

namespace pavrek {
namespace {

using enum UiText;

struct Gallery : ToolkitScene {
  explicit Gallery(const std::filesystem::path& f) : folder(f) {
    std::filesystem::create_directories(folder);
  }

  template <class Window, class... A> std::shared_ptr<Window> at(float x, float y, A&&... arguments) {
    auto window = open<Window>(std::forward<A>(arguments)...);
    window->setPosition(x, 480 - y - window->height());  // y from the top
    return window;
  }

  void shot(const std::string& name) {
    driver.step();
    driver.shot((folder / (name + ".png")).string());
    FrameBuffer large(1280, 960, Filter::NEAREST, Filter::NEAREST);
    static_cast<GameStage*>(application.screen()->stage())->pass().render(application.batch(), &large);
    File(folder / (name + "_1280x960.png")).writeAll(large.read().toPng());
    application.layer().clearChildren();
  }

  void messages() {
    using enum DialogMessage;
    at<MessageBox>(20, 20)->setTitleAndMessage(TRADE_COMPLETE);
    at<MessageBox>(20, 200)->setTitleAndMessage(DialogMessage::YOU_HAVE_NOT_ENOUGH);
    at<LargeMessageBox>(330, 20)->setType(MessageBoxType::CONFIRM).setTitleAndMessage(GUILD_CREATE_REQUEST);
    at<MessageBox>(330, 260)
        ->setType(MessageBoxType::CONFIRM)
        .setTitleByMessageKey(PARTY_JOIN_REQUEST)
        .setMessageFormatted("%s %s", "Mirela", PARTY_JOIN_REQUEST);
    driver.clickAt(460, 93, 1);  // over OK
    shot("messages");
  }

  void dialogs() {
    at<DialogWindow>(150, 10, DialogSize::LARGE)->setTitleByKey(QUEST_PROGRESS);
    auto credits = at<TextDialog>(20, 180);
    credits->titleLabel->setText("Credits");
    credits->setLines(application.texts.readCredits());
    auto dialog = at<DialogWindow>(330, 230, DialogSize::HELP);
    dialog->setTitleByKey(GUILD_JOIN);
    dialog->setContent(
        columnOf({dialog->newTextRowByKey(GUILD_JOIN_INFO_1), dialog->newTextRowByKey(GUILD_JOIN_INFO_2),
                  dialog->newTextRowByKey(GUILD_JOIN_INFO_3), linkButton(ui, GUILD_JOIN_LINK)}));
    dialog->setButtons(
        {actionButton(ui, StandardButtonKind::BACK), closingButton(*dialog, StandardButtonKind::CANCEL)});
    shot("dialogs");
  }

  void questions() {
    auto bar = make<StatusBar>(ui);
    application.layer().addActor(bar);
    bar->setBounds(100, 10, 440, 18);
    bar->show(ACTION, OPENED_CHAT);

    at<ChoiceListWindow>(10, 10);
    at<FormWindow>(10, 200, 2)->setTitleByKey(GUILD_CREATE).setInfoByKey(GUILD_CREATE_PROMPT);
    auto input = at<TextInputDialog>(410, 10);
    input->promptLabel->setText(ui.texts.getText(PLAYERS_ADD_FRIEND_PROMPT));
    driver.type("Odalys");
    auto amount = make<AmountDialog>(ui);
    amount->ask(application.layer(), AmountPurpose::DROP, goldId, 12500, {});
    amount->setPosition(355, 110);
    driver.type("475");
    shot("questions");
  }

  void forms() {
    for (int rows = 3; rows <= 5; rows++) {
      fill(*at<FormWindow>(rows == 4 ? 300 : 10, rows == 5 ? 220 : 10, rows), rows);
    }
    fill(*at<PagedFormWindow>(300, 230, 9), 9);
    driver.type("Founder");
    shot("forms");
  }
  void fill(FormWindow& form, int rows) {
    form.setTitleByKey(GUILD_MODIFY).setInfoByKey(GUILD_MODIFY_RANKINGS_PROMPT);
    for (int row = 0; row < rows; row++) form.setLabelText(row, "Rank " + std::to_string(row + 1));
  }

  void put(float x, float y, const ActorPtr& actor) {  // y from the top
    application.layer().addActor(actor);
    actor->pack();
    actor->setPosition(x, 480 - y - actor->height());
  }

  template <class Kind> void putIcons(float x, float y, float pitch, int count, int columns) {
    for (int i = 0; i < count; i++) {
      const auto column = static_cast<float>(i % columns), row = static_cast<float>(i / columns);
      put(x + column * pitch, y + row * pitch, make<Image>(iconOf(ui.skin, static_cast<Kind>(i))));
    }
  }

  void pictures() {
    putIcons<MessageIcon>(10, 10, 20, 24, 12);
    putIcons<IndicatorKind>(260, 10, 24, 4, 4);
    putIcons<QuestMarker>(370, 10, 20, 9, 9);
    putIcons<DialogMenuIcon>(10, 60, 36, 25, 9);
    for (int icon = 1; icon <= spellIcons; icon++) {
      const float x = static_cast<float>((icon - 1) % 7) * 40, y = icon > 7 ? 80 : 0;
      put(350 + x, 60 + y, make<Image>(spellIcon(ui.skin, icon)));
      put(350 + x, 100 + y, make<Image>(spellIcon(ui.skin, icon, true)));
    }
    for (int icon = 0; icon <= static_cast<int>(EmoteIcon::NOTES); icon++) {
      const auto bubble = make<EmoteBubble>(ui.skin);
      bubble->show(static_cast<EmoteIcon>(icon));
      put(10 + static_cast<float>(icon) * 40, 240, bubble);
    }
    for (int kind = 0; kind <= static_cast<int>(NameTagKind::ITEM_CURSED); kind++) {
      const auto tag = make<NameTag>(ui, static_cast<NameTagKind>(kind));
      tag->setText("Name tag");
      tag->visible = true;
      put(10 + static_cast<float>(kind) * 68, 300, tag);
    }
    for (int part = 0; part <= 4; part++) {
      const std::vector<FillBarStyle> styles = {
          statBarStyle(ui.skin, StatBar::HP), statBarStyle(ui.skin, StatBar::TP),
          statBarStyle(ui.skin, StatBar::SP), statBarStyle(ui.skin, StatBar::XP),
          hitPointBarStyle(ui.skin),          partyBarStyle(ui.skin)};
      for (size_t style = 0; style < styles.size(); style++) {
        const auto bar = make<FillBar>(styles[style]);
        bar->setPercent(part * 25);
        put(10 + static_cast<float>(part) * 120, 330 + static_cast<float>(style) * 20, bar);
      }
    }
    driver.step(3);
    shot("pictures");
  }

  void people() {
    const CharacterAppearanceKey looks[] = {
        {},
        {.gender = Gender::MALE, .skin = 1, .hairStyle = 3, .hairColour = 2, .boots = 1, .armor = 2},
        {.skin = 2, .hairStyle = 8, .hairColour = 7, .armor = 3, .weapon = 3, .shield = 1}};
    for (int i = 0; i < 3; i++) {
      const auto preview = make<CharacterPreview>(ui);
      preview->show(looks[i]);
      preview->setDirection(static_cast<Direction>(i));
      driver.until([&] { return preview->prefWidth() > 0; });
      put(20 + static_cast<float>(i) * 80, 20, preview);
    }
    const auto settings = make<Table>();
    settings->defaults().width(200);
    for (const auto& keys : {std::vector{ENABLED, DISABLED}, std::vector{DISABLED, ENABLED}}) {
      settings->add(make<TextSettingRow>(ui, keys));
      settings->row();
    }
    put(300, 20, settings);
    put(20, 160, make<TwoStateImagePanel>(ui));

    const auto dialog = at<DialogWindow>(20, 230);
    dialog->setTitleByKey(BANK_ACCOUNT);
    dialog->setContent(columnOf(
        {make<MenuEntryButton>(ui, DialogMenuIcon::DEPOSIT, BUTTON_TITLE_BANK_DEPOSIT, TO_BANK_ACCOUNT),
         make<MenuEntryButton>(ui, DialogMenuIcon::WITHDRAW, BUTTON_TITLE_BANK_WITHDRAW, FROM_BANK_ACCOUNT),
         make<MenuEntryButton>(ui, DialogMenuIcon::UPGRADE, BUTTON_TITLE_BANK_LOCKER_UPGRADE,
                               BUTTON_MESSAGE_BANK_LOCKER_UPGRADE)}));
    const auto list = make<SelectableList>(ui);
    list->refresh({{1, "x 12500", 12500}, {2, "x 3"}, {12, "x 1"}, {20, "x 1"}});
    const auto chest = at<DialogWindow>(330, 230);
    chest->setTitleByKey(TAKE);
    chest->setContent(list);
    driver.step();
    driver.until([&] { return application.assets.worker.idle(); });
    driver.clickAt(420, 170, 1);  // over a row
    shot("people");
  }

  void items() {
    InventoryModel bag(application.tables);
    for (int id = 1; id <= 25; id++) bag.set(id, id * 7);
    const auto grid = make<InventoryGrid>(ui);
    put(100, 40, grid);
    for (const auto& [id, entry] : bag.entries()) grid->showEntry(entry);
    driver.until([&] { return application.assets.worker.idle(); });
    driver.hover("InventoryGrid/item12");

    const auto view = make<Actor>();
    application.layer().addActor(view);
    view->setBounds(11, 10, 618, 298);
    const auto minimap = make<Minimap>(ui.skin);
    minimap->setMap(LoadedMap(readFile<MapFile>(application.files.resolve("maps/00001.emf").readAll())));
    minimap->visible = true;
    const auto player = minimap->addMarker(MinimapMarkerKind::PLAYER);
    const auto enemy = minimap->addMarker(MinimapMarkerKind::ENEMY_NPC);
    const auto friendly = minimap->addMarker(MinimapMarkerKind::FRIENDLY_NPC);
    const auto other = minimap->addMarker(MinimapMarkerKind::CHARACTER);
    player->tile = {20, 20};
    enemy->tile = {22, 20};
    friendly->tile = {20, 23};
    other->tile = {18, 19};
    view->addActor(minimap);
    driver.step(2);
    shot("items");

    put(100, 40, grid);
    grid->canPlace = [](int, int x, int) { return x < 7; };
    driver.hover("InventoryGrid/item12");
    application.input().pressButton(0);
    driver.step();
    application.input().moveMouse(350, 120);
    driver.step();
    shot("dragging");
    application.input().releaseButton(0);
  }

  const std::filesystem::path folder;
};

}  // namespace
}  // namespace pavrek

int main(int count, char** words) {
  if (count < 2) return std::fprintf(stderr, "toolkit_gallery FOLDER\n"), 1;
  try {
    pavrek::Gallery gallery(words[1]);
    gallery.messages();
    gallery.dialogs();
    gallery.questions();
    gallery.forms();
    gallery.pictures();
    gallery.people();
    gallery.items();
  } catch (const std::exception& e) {
    std::fprintf(stderr, "%s\n", e.what());
    return 1;
  }
}
