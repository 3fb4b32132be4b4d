// Conversations with NPCs about quests, and the quest book.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"

// clang-format off
namespace pavrek::protocol {

enum class DialogReply { OK = 1, LINK };

struct QuestAcceptClientPacket {
  struct ReplyTypeDataLink { Case<DialogReply::LINK> wire; Char linkId; };
  Client<Family::QUEST, Action::ACCEPT> wire;
  Short sessionId, dialogId, questId, npcIndex;
  CharOf<DialogReply> replyType;
  OneOf<ReplyTypeDataLink> replyTypeData;
};
struct QuestListClientPacket { Client<Family::QUEST, Action::LIST> wire; CharOf<QuestPage> page; };
struct QuestUseClientPacket { Client<Family::QUEST, Action::USE> wire; Short npcIndex, questId; };

}  // namespace pavrek::protocol
