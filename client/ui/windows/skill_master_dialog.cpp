#include "client/ui/windows/skill_master_dialog.h"

#include "client/state/pub_data_repository.h"

namespace pavrek {

std::vector<NeededStat> statsFor(const LearnableSkill& skill) {
  const SkillStatRequirements& stats = skill.statRequirements;
  std::vector<NeededStat> needed = {
      {stats.strength, UiText::STR, "STR"},     {stats.intelligence, UiText::INT, "INT"},
      {stats.wisdom, UiText::WIS, "WIS"},       {stats.agility, UiText::AGI, "AGI"},
      {stats.constitution, UiText::CON, "CON"}, {stats.charisma, UiText::CHA, "CHA"}};
  std::erase_if(needed, [](const NeededStat& stat) { return stat.amount < 1; });
  return needed;
}

SkillMasterDialog::SkillMasterDialog(const UiContext& context)
    : PagedDialog(context),
      learnEntry_(make<MenuEntryButton>(ui, DialogMenuIcon::LEARN)),
      forgetEntry_(make<MenuEntryButton>(ui, DialogMenuIcon::LEARN)) {
  name = "SkillMasterDialog";
  learnEntry_->name = "learnEntry";
  forgetEntry_->name = "forgetEntry";
  onChange(*learnEntry_, [this] { canTeach_ ? showPage(LEARN) : onNothingToLearn(); });
  onChange(*forgetEntry_, [this] { onForget(); });
  setPages({{nullptr}, {nullptr}, {nullptr, LEARN}, {nullptr}});  // each is filled before it is shown
}

void SkillMasterDialog::writeTexts() {
  learnEntry_->title->setText(ui.texts.getText(UiText::BUTTON_TITLE_SKILL_MASTER_LEARN));
  forgetEntry_->title->setText(ui.texts.getText(UiText::BUTTON_TITLE_SKILL_MASTER_FORGET));
  const auto resetEntry = entryTo(RESET, DialogMenuIcon::LEARN, UiText::BUTTON_TITLE_SKILL_MASTER_RESET,
                                  UiText::BUTTON_MESSAGE_SKILL_MASTER_RESET);
  resetEntry->name = "resetEntry";
  setPageContent(HOME, columnOf({learnEntry_, forgetEntry_, resetEntry}));

  const ActorPtr resetLink = newLinkRow(UiText::LINK_LABEL_SKILL_MASTER_RESET, [this] { onReset(); });
  resetLink->name = "resetLink";
  const std::string warning = ui.texts.formatText(
      "%s\n\n%s\n\n%s\n\n%s\n", UiText::BUTTON_TITLE_SKILL_MASTER_RESET,
      UiText::DIALOG_MESSAGE_SKILL_MASTER_RESET_INFO_1, UiText::DIALOG_MESSAGE_SKILL_MASTER_RESET_INFO_2,
      UiText::DIALOG_MESSAGE_SKILL_MASTER_RESET_INFO_3);
  setPageContent(RESET, columnOf({newTextRow(warning), resetLink}));
}

void SkillMasterDialog::setSkills(const std::vector<LearnableSkill>& learnable, std::size_t knownCount) {
  const TextData& texts = ui.texts;
  learnEntry_->message->setText(
      texts.formatText("%s %s", learnable.size(), UiText::BUTTON_MESSAGE_SKILL_MASTER_LEARN));
  forgetEntry_->message->setText(
      texts.formatText("%s %s", knownCount, UiText::BUTTON_MESSAGE_SKILL_MASTER_FORGET));
  canTeach_ = !learnable.empty();
  std::vector<ActorPtr> rows;
  for (const LearnableSkill& skill : learnable) rows.push_back(newRow(skill));
  setPageContent(LEARN, columnOf(std::move(rows)));
}

ActorPtr SkillMasterDialog::newRow(const LearnableSkill& skill) {
  auto row = make<MenuEntryButton>(ui, skillPicture(ui, skill.id), ui.tables.getSpell(skill.id).name,
                                   ui.texts.getText(UiText::REQUIREMENTS));
  row->name = "skill" + std::to_string(skill.id);
  row->message->name = "requirements";
  row->message->highlighted = true;
  pavrek::onHover(*row, [this, skill] { onHover(skill); });
  onChange(*row, [this, skill] { onLearn(skill); });
  onTouchDown(*row->message, [](Event& event) { event.stop(); });  // it is a button of its own
  onClick(*row->message, [this, skill] {
    setPageContent(DETAILS, columnOf({newTextRow(describe(skill))}));
    showPage(DETAILS);
  });
  return row;
}

std::string SkillMasterDialog::describe(const LearnableSkill& skill) const {
  const PubDataRepository& tables = ui.tables;
  const int classId = skill.classRequirement;
  std::vector<std::string> lines = {TextUtil::format("%s [%s]", *tables.getSpell(skill.id).name,
                                                     classId < 1 ? "Any" : *tables.getClass(classId).name)};
  const auto addBlock = [&lines](const std::vector<std::string>& block) {
    if (!block.empty()) lines.push_back("");
    lines.insert(lines.end(), block.begin(), block.end());
  };
  std::vector<std::string> skills, stats;
  for (const int id : *skill.skillRequirements)
    skills.push_back(ui.texts.formatText("%s: %s", UiText::SKILL, *tables.getSpell(id).name));
  for (const NeededStat& stat : statsFor(skill))
    stats.push_back(ui.texts.formatText("%s %s", stat.amount, stat.name));
  addBlock(skills);
  addBlock(stats);
  addBlock({ui.texts.formatText("%s %s", *skill.levelRequirement, UiText::LEVEL),
            TextUtil::format("%s %s", *skill.cost, tables.goldName())});
  return TextUtil::joinLines(false, lines);
}

}  // namespace pavrek
