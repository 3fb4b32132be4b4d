// Shows all windows of the toolkit, with the game's own pictures and texts, in a few pictures in the folder
// given, each as the game draws it and as a window of 1280 x 960 shows it:
//   toolkit_gallery FOLDER
#include <cstdio>
#include <filesystem>

#include "client/ui/toolkit/amount_dialog.h"
#include "client/ui/toolkit/choice_list_window.h"
#include "client/ui/toolkit/form_window.h"
#include "client/ui/toolkit/message_box.h"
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
    FrameBuffer large(1280, 960, Filter::Nearest, Filter::Nearest);
    static_cast<GameStage*>(application.screen()->stage())->pass().render(application.batch(), &large);
    File(folder / (name + "_1280x960.png")).writeAll(large.read().toPng());
    application.layer().clearChildren();
  }

  void messages() {
    using enum DialogMessage;
    at<MessageBox>(20, 20)->setTitleAndMessage(TRADE_COMPLETE);
    at<MessageBox>(20, 200)->showNotEnough();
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
    input->setPromptByTextKey(PLAYERS_ADD_FRIEND_PROMPT);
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
  } catch (const std::exception& e) {
    std::fprintf(stderr, "%s\n", e.what());
    return 1;
  }
}
