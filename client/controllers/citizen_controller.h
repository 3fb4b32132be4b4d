// Inns: a bed for the night, and citizenship for those who know the town.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "framework/listeners.h"

namespace pavrek {

class ClientSession;

struct CitizenView {  // the inn and its questions stand in SessionState::citizenship
  virtual ~CitizenView() = default;
  virtual void showCitizenDialog() = 0;
  virtual void showTestPassed() = 0;
  virtual void showTestFailed(int wrongAnswers) = 0;
  virtual void showUnsubscribed() = 0;
  virtual void showNotCitizen() = 0;
  virtual void showSleepCost(std::int64_t gold) = 0;
  virtual void showSleeping() = 0;
};

class CitizenController {
public:
  explicit CitizenController(ClientSession&);
  ListenerRegistry<CitizenView> listeners;

  void requestSleep();  // the price comes first
  void sleep();
  void answerQuestions(const std::vector<std::string>& answers);
  void unsubscribe();

private:
  ClientSession& session_;
};

}  // namespace pavrek
