// What somebody has to say about a quest, and the book of all quests that the player has taken.
#pragma once
#include "client/ui/toolkit/dialog_window.h"
#include "protocol/packets/server/quest.h"

namespace pavrek {

class QuestDialog : public DialogWindow {
public:
  explicit QuestDialog(const UiContext&);

  // Each text is a page; the answers stand on the last one.
  void show(const std::string& title, const std::vector<DialogQuestEntry>& quests,
            const std::vector<DialogEntry>& entries);

  Callback<void(int questId)> onQuest;  // another quest of the same NPC
  Callback<void(int linkId)> onLink;
  Callback<void()> onOk;

protected:
  void reset() override;

private:
  void fillQuests(const std::vector<DialogQuestEntry>&);
  void fillPages(const std::vector<DialogEntry>&);
  void showPage(std::size_t page);
  void showQuests(bool shown);

  const std::shared_ptr<Button> questsButton_, backButton_, nextButton_, okButton_, cancelButton_;
  std::vector<std::shared_ptr<Group>> pages_;
  std::shared_ptr<Group> quests_;
  std::size_t page_ = 0;
  bool questsAreShown_ = false;
  std::string title_;
};

class QuestBook : public DialogWindow {
public:
  explicit QuestBook(const UiContext&);

  void showPage(const std::string& owner, QuestPage);
  void showProgress(const std::vector<QuestProgressEntry>&);
  void showHistory(const std::vector<std::string>& questNames);

  Callback<void(QuestPage)> onPage;  // the player turns to the other one

private:
  ActorPtr newRow(const QuestProgressEntry&) const;

  const std::shared_ptr<Button> historyButton_, progressButton_, okButton_;
  const std::shared_ptr<Group> progress_, history_;
};

}  // namespace pavrek
