// Training: skills that masters teach, and points for stats and skills.
#pragma once
#include <string>
#include <vector>

#include "framework/listeners.h"
#include "protocol/packets/client/skill.h"
#include "protocol/packets/server/skill.h"

namespace pavrek {

class ClientSession;

struct StatSkillView {
  virtual ~StatSkillView() = default;
  virtual void showSkillMaster() {}            // SessionState::skillMaster
  virtual void showWrongClass(int classId) {}  // the one that is asked for
  virtual void showSkillLearned(int spellId) {}
  virtual void showSkillForgotten(int spellId) {}
  virtual void showStatsReset() {}
};

class StatSkillController {
public:
  explicit StatSkillController(ClientSession&);
  ListenerRegistry<StatSkillView> listeners;

  std::vector<LearnableSkill> learnableSkills() const;  // those that are still unknown
  bool canLearnSkill(const LearnableSkill&);            // else the listeners are told
  void learnSkill(int spellId);
  bool forgetSkill(const std::string& name);  // false: no such skill is learned
  void resetSkills();

  void raise(StatId);
  void raiseSkill(int spellId);

private:
  ClientSession& session_;
};

}  // namespace pavrek
