// Two quests: one with several steps and a reward, one that is done at once.
#include "sandbox/server/families/quests.h"

#include "protocol/packets/client/quest.h"
#include "protocol/packets/server/quest.h"
#include "sandbox/server/families/belongings.h"
#include "sandbox/server/families/families.h"
#include "sandbox/server/families/progress.h"
#include "sandbox/server/families/services.h"

namespace pavrek::sandbox {

using namespace protocol;

namespace {

enum QuestId { HENS = 1, GREETING };
enum QuestStep { OFFERED, HUNTING, FINISHED };
constexpr int hensWanted = 3, henRecord = 2, luckyCharm = 20;
const std::map<int, std::string> names{{HENS, "Hens for supper"}, {GREETING, "Good morning"}};

enum PageId { OFFER = 1, THANKS, REMINDER, REWARD, MORNING };
constexpr int yes = 1, no = 2;  // links
struct Page {
  std::vector<std::string> texts;
  std::vector<std::pair<int, std::string>> links = {};
};
const std::map<int, Page> pages{
    {OFFER,
     {{"Forty years at sea, and now the hens of this town keep me awake.",
       "They sit south of the square and have opinions about everything.",
       "Bring down three of them, and supper is on me."},
      {{yes, "I will see to it."}, {no, "I like hens."}}}},
    {THANKS, {{"Good. Three will do; the others may think about it."}}},
    {REMINDER, {{"I can still hear them. Three hens, we said."}}},
    {REWARD, {{"What a quiet morning! Take this charm, it never helped me."}}},
    {MORNING, {{"Good morning! That was all."}}},
};

void show(Character& who, int quest, int id) {
  const Page& page = pages.at(id);
  std::vector<DialogEntry> entries;
  for (const std::string& text : page.texts)
    entries.push_back({.entryType = DialogEntryType::TEXT, .line = text});
  for (const auto& [link, text] : page.links)
    entries.push_back({.entryType = DialogEntryType::LINK,
                       .entryTypeData = DialogEntry::EntryTypeDataLink{.linkId = link},
                       .line = text});
  std::vector<DialogQuestEntry> quests;
  for (const auto& [questId, name] : names) quests.push_back({.questId = questId, .questName = name});
  who.player->send(QuestDialogServerPacket{.questEntriesCount = static_cast<int>(quests.size()),
                                           .headerId = 0,
                                           .questId = quest,
                                           .sessionId = who.player->nextSession(),
                                           .dialogId = id,
                                           .questEntries = quests,
                                           .dialogEntries = entries});
}

bool isFinished(const Character& who, int quest) {
  const auto found = who.quests.find(quest);
  return found != who.quests.end() && found->second.step == FINISHED;
}

int pageFor(const Character& who, int quest) {
  if (quest == GREETING) return MORNING;
  const auto found = who.quests.find(HENS);
  if (found == who.quests.end()) return OFFER;
  return found->second.step == HUNTING && found->second.count >= hensWanted ? REWARD : REMINDER;
}

void talk(Game& game, Character& who, const QuestUseClientPacket& in) {
  if (!isServed(game, who, in.npcIndex, NpcType::QUEST)) return;
  const int quest = in.questId ? int(in.questId) : isFinished(who, HENS) ? GREETING : HENS;
  if (!names.contains(quest)) return game.breach(*who.player, "an unknown quest");
  show(who, quest, isFinished(who, quest) ? static_cast<int>(MORNING) : pageFor(who, quest));
}

void payReward(Game& game, Character& who) {
  tellProgress(game, who, reward(game.world, who, 500));
  giveItem(game, who, luckyCharm, 1);
}

void reply(Game& game, Character& who, const QuestAcceptClientPacket& in) {
  if (!game.isSession(*who.player, in.sessionId)) return;
  const auto* link = as<QuestAcceptClientPacket::ReplyTypeDataLink>(in.replyTypeData);
  if (in.questId == GREETING) {
    who.quests[GREETING].step = FINISHED;
  } else if (in.dialogId == OFFER && link && link->linkId == yes && !who.quests.contains(HENS)) {
    who.quests[HENS].step = HUNTING;
    show(who, HENS, THANKS);
  } else if (in.dialogId == REWARD && pageFor(who, HENS) == REWARD) {
    who.quests[HENS].step = FINISHED;
    payReward(game, who);
  }
}

void list(Game&, Character& who, const QuestListClientPacket& in) {
  QuestListServerPacket answer{.page = in.page};
  if (in.page == QuestPage::HISTORY) {
    const auto finished = finishedQuests(who);
    answer.questsCount = static_cast<int>(finished.size());
    answer.pageData = QuestListServerPacket::PageDataHistory{.completedQuests = finished};
  } else {
    std::vector<QuestProgressEntry> entries;
    if (const auto hens = who.quests.find(HENS); hens != who.quests.end() && hens->second.step == HUNTING) {
      const bool isDone = hens->second.count >= hensWanted;
      entries.push_back({.name = names.at(HENS),
                         .description = isDone ? "Tell the old sailor" : "Bring down three hens",
                         .icon = isDone ? QuestRequirementIcon::TALK : QuestRequirementIcon::KILL,
                         .progress = isDone ? 0 : hens->second.count,
                         .target = isDone ? 0 : hensWanted});
    }
    answer.questsCount = static_cast<int>(entries.size());
    answer.pageData = QuestListServerPacket::PageDataProgress{.questProgressEntries = entries};
  }
  who.player->send(answer);
}

}  // namespace

std::vector<std::string> finishedQuests(const Character& who) {
  std::vector<std::string> finished;
  for (const auto& [quest, name] : names)
    if (isFinished(who, quest)) finished.push_back(name);
  return finished;
}

void countKill(Character& who, int npcRecord) {
  const auto hens = who.quests.find(HENS);
  if (npcRecord == henRecord && hens != who.quests.end() && hens->second.step == HUNTING)
    hens->second.count++;
}

void addQuests(Game& game) {
  game.handlers.add(talk);
  game.handlers.add(reply);
  game.handlers.add(list);
}

}  // namespace pavrek::sandbox
