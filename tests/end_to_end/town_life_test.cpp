// What the town offers, seen and used by a player: barber, jukebox, boards, offices, quests and the arena.
#include <gmock/gmock.h>

#include "protocol/packets/client/services.h"
#include "sandbox/server/people.h"
#include "tests/end_to_end/entered_game.h"

namespace pavrek {
namespace {

using testing::Contains;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;

struct TownLifeTest : testing::Test, EnteredGame {
  enum Npc { INNKEEPER = 5, BARBER = 7, PRIEST = 9, NOTARY = 10, SAILOR = 12 };
  ~TownLifeTest() override { EXPECT_THAT(server.breaches(), IsEmpty()); }

  void visit(Npc npc) {
    const auto& home = server.game.maps.at(1).npcs.at(npc).home;
    warpTo({1, home.x, home.y + 1});
    driver.step(20);
    driver.click("Npc" + std::to_string(npc));
  }
  std::int64_t gold() { return sandbox::amountOf(character().items, 1); }
  const std::string& text(UiText key) { return application.texts.getText(key); }
  std::string box(DialogMessage key) { return "MessageBox/" + application.texts.getDialogMessage(key); }
};

TEST_F(TownLifeTest, TheBarberCutsHair) {
  const int style = character().hairStyle;
  visit(BARBER);
  waitFor("BarberWindow");
  driver.step(10);
  see("barber");
  driver.click("styleEntry");
  driver.click("colourEntry");
  driver.click("buyEntry");
  see("barber_asks");
  const std::int64_t before = gold();
  driver.click("MessageBox/okButton");
  until([&] { return !driver.shows("BarberWindow"); });
  EXPECT_EQ(character().hairStyle, style + 1);
  EXPECT_LT(gold(), before);
  EXPECT_EQ(state().inventory.getAmount(1), gold());
}

TEST_F(TownLifeTest, AJukeboxPlaysWhatIsPaidFor) {
  warpTo({5, 2, 9});
  driver.step(20);
  press(Direction::LEFT);
  waitFor("JukeboxWindow");
  release(Direction::LEFT);
  driver.click("browseEntry");
  see("jukebox");
  driver.click("playEntry");
  driver.click("MessageBox/okButton");
  until([&] { return !driver.shows("JukeboxWindow"); });
  EXPECT_EQ(application.music.current()->kind, MusicKind::JBOX);
}

TEST_F(TownLifeTest, BoardsAreReadAndWrittenOn) {
  const auto board = std::ranges::find_if(state().entities.map().tileSpecs,
                                          [](const auto& spec) { return spec.second == TileSpec::BOARD1; });
  ASSERT_NE(board, state().entities.map().tileSpecs.end());
  warpTo({1, board->first.x, board->first.y + 1});
  driver.step(20);
  press(Direction::UP);
  waitFor("TownBoardWindow");
  release(Direction::UP);
  see("board");
  driver.click("addButton");
  driver.type("subjectField", "Lost: one hen");
  driver.type("textField", "Brown, answers to Berta.\nBring her to the inn.");
  see("board_writing");
  driver.click("TownBoardWindow/okButton");
  waitFor("TownBoardWindow/Lost: one hen");
  driver.click("TownBoardWindow/Lost: one hen");
  waitFor("textLabel");
  EXPECT_THAT(driver.text("textLabel"), HasSubstr("Bring her to the inn."));
  see("board_reading");
}

TEST_F(TownLifeTest, AWeddingNeedsAPermitAPriestAndTwo) {
  visit(NOTARY);
  waitFor("MarriageDialog");
  EXPECT_EQ(driver.text("MarriageDialog/titleLabel"), "Notary");
  driver.click("MarriageDialog/" + text(UiText::BUTTON_TITLE_MARRIAGE_REGISTRATION));
  see("notary");
  driver.click("MarriageDialog/" + text(UiText::BUTTON_TITLE_MARRIAGE_REQUEST));
  see("notary_request");
  driver.click("MarriageDialog/" + text(UiText::LINK_LABEL_MARRIAGE_REQUEST));
  driver.type("Robin");
  driver.click("TextInputDialog/okButton");
  waitFor(box(DialogMessage::MARRIAGE_SUCCESS));
  driver.click("MessageBox/okButton");
  driver.click("MarriageDialog/cancelButton");

  server.order("level 5");
  character().worn[sandbox::ARMOR] = 104;
  visit(PRIEST);
  waitFor("LargeMessageBox");
  see("priest");
  driver.click("LargeMessageBox/okButton");
  driver.type("Robin");
  driver.click("TextInputDialog/okButton");
  waitFor(box(DialogMessage::PRIEST_DO_YOU));
  driver.click("MessageBox/okButton");
  until([&] { return character().partner == "robin"; });
}

TEST_F(TownLifeTest, TheInnMakesCitizensAndBeds) {
  visit(INNKEEPER);
  waitFor("CitizenshipDialog");
  see("inn");
  driver.click("CitizenshipDialog/" + text(UiText::BUTTON_TITLE_CITIZEN_REGISTRATION));
  driver.click("CitizenshipDialog/" + text(UiText::BUTTON_TITLE_CITIZEN_SUBSCRIBE));
  driver.click("CitizenshipDialog/" + text(UiText::CITIZEN_SUBSCRIBE_LINK));
  for (int question = 1; question <= 3; question++) {
    EXPECT_THAT(driver.text("promptLabel"), testing::StartsWith(std::to_string(question) + ". "));
    see("inn_question");
    driver.type("wrong");
    driver.click("TextInputDialog/okButton");
  }
  waitFor("MessageBox/3" + text(UiText::DIALOG_MESSAGE_CITIZEN_TEST_FAILED));
  driver.click("MessageBox/okButton");
  driver.click("CitizenshipDialog/cancelButton");

  server.order("hp 1");
  visit(INNKEEPER);
  waitFor("CitizenshipDialog");
  driver.click("CitizenshipDialog/" + text(UiText::BUTTON_TITLE_CITIZEN_SLEEP));
  waitFor("MessageBox/" + text(UiText::BUTTON_TITLE_CITIZEN_SLEEP));
  see("inn_price");
  driver.click("MessageBox/okButton");
  waitFor("SleepCover");
  see("inn_sleep");
  EXPECT_EQ(state().player.hp, state().player.maxHp);
  pass(6);
  EXPECT_FALSE(driver.shows("SleepCover"));
}

TEST_F(TownLifeTest, QuestsAreTakenAndReadOfInTheBook) {
  visit(SAILOR);
  waitFor("QuestDialog");
  see("quest");
  driver.click("questsButton");
  see("quest_list");
  driver.click("questsButton");
  driver.click("QuestDialog/cancelButton");

  driver.click("questBookButton");
  waitFor("QuestBook");
  driver.step(5);
  see("quest_progress");
  driver.click("historyButton");
  driver.step(5);
  see("quest_history");
  driver.click("QuestBook/okButton");
}

TEST_F(TownLifeTest, TheArenaTellsWhoIsOut) {
  server.order("arena");
  until([&] { return !chatLines(ChatTab::SYS).empty() && driver.shows("WorldView"); });
  const std::string& won = text(UiText::ARENA_WON);
  until([&] {
    const auto lines = chatLines(ChatTab::SCR);
    return std::ranges::any_of(lines, [&](const std::string& line) { return line.ends_with(won); });
  });
  EXPECT_THAT(chatLines(ChatTab::SYS), Contains(HasSubstr(text(UiText::WAS_ELIMINATED_BY))));
}

TEST_F(TownLifeTest, OptionsAreKept) {
  driver.click("settingsButton");
  see("settings");
  driver.click("musicRow/stepButton");
  driver.click("chatFilterRow/stepButton");
  EXPECT_FALSE(application.settings.isOn(Setting::MUSIC));
  EXPECT_EQ(application.settings.chatFilter(), application.session.chatFilter.mode);
  const int before = application.settings.get(Setting::LANGUAGE);
  driver.click("languageRow/stepButton");
  EXPECT_EQ(application.settings.get(Setting::LANGUAGE), (before + 1) % 4);
  see("settings_other_language");
}

TEST_F(TownLifeTest, TheStaffAreAskedForHelp) {
  driver.click("helpButton");
  waitFor("HelpDialog");
  see("help");
  driver.click("HelpDialog/" + text(UiText::HELP_MESSAGE_ADMIN));
  driver.click("TextInputDialog/okButton");  // nothing to send
  waitFor(box(DialogMessage::ACCOUNT_MISSING_FIELDS));
  driver.click("MessageBox/okButton");
  driver.type("TextInputDialog/inputField", "Where is the inn?");
  driver.click("TextInputDialog/okButton");
  waitFor(box(DialogMessage::HELP_REQUEST_RECEIVED));
  EXPECT_FALSE(driver.shows("TextInputDialog"));
  driver.click("MessageBox/okButton");
  driver.click("HelpDialog/" + text(UiText::HELP_REPORT));
  see("report");

  server.order("who robin");
  waitFor("InformationDialog");
  see("information");
}

}  // namespace
}  // namespace pavrek
