// What somebody who teaches skills offers: to learn one, to forget one, to begin anew.
#pragma once
#include <string>
#include <vector>

#include "client/ui/toolkit/paged_dialog.h"
#include "protocol/packets/server/skill.h"

namespace pavrek {

// "10 Str" and so on, for each stat that is asked for.
std::vector<std::string> statsFor(const LearnableSkill&, const TextData&);

class SkillMasterDialog : public PagedDialog {
public:
  explicit SkillMasterDialog(const UiContext&);
  void setSkills(const std::vector<LearnableSkill>& learnable, std::size_t knownCount);

  Callback<void(const LearnableSkill&)> onHover, onLearn;
  Callback<void()> onNothingToLearn, onForget, onReset;

protected:
  void writeTexts() override;

private:
  enum Page { HOME, LEARN, DETAILS, RESET };
  ActorPtr newRow(const LearnableSkill&);
  std::string describe(const LearnableSkill&) const;

  const std::shared_ptr<MenuEntryButton> learnEntry_, forgetEntry_;
  bool canTeach_ = false;
};

}  // namespace pavrek
