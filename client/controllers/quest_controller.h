// Conversations with NPCs about quests, and the quest book.
#pragma once
#include <string>
#include <vector>

#include "framework/listeners.h"
#include "protocol/packets/server/quest.h"

namespace pavrek {

class ClientSession;

struct QuestView {
  virtual ~QuestView() = default;
  virtual void showQuestDialog() {}                                        // SessionState::quests
  virtual void showProgress(const std::vector<QuestProgressEntry>&) {}     // by name
  virtual void showHistory(const std::vector<std::string>& questNames) {}  // those that are done
};

class QuestController {
public:
  explicit QuestController(ClientSession&);
  ListenerRegistry<QuestView> listeners;

  std::string dialogQuestName() const;

  void openQuestDialog(int questId);
  void acceptDialog();
  void answerDialog(int linkId);
  void requestPage(QuestPage);

private:
  ClientSession& session_;
};

}  // namespace pavrek
