// Founding, joining, leading and leaving a guild.
#pragma once
#include "protocol/packets/declare.h"

// clang-format off
namespace pavrek::protocol {

enum class GuildInfoType { DESCRIPTION = 1, RANKS, BANK };

struct GuildRequestClientPacket {
  Client<Family::GUILD, Action::REQUEST> wire; Chunked _1;
  Int sessionId; Break _2;
  Line guildTag, guildName;
};
struct GuildAcceptClientPacket {
  Client<Family::GUILD, Action::ACCEPT> wire;
  Const<Int, 20202> _1; Short playerId;
};
struct GuildRemoveClientPacket { Client<Family::GUILD, Action::REMOVE> wire; Int sessionId; };
struct GuildAgreeClientPacket {
  using enum GuildInfoType;
  struct InfoTypeDataDescription { Case<DESCRIPTION> wire; Text description; };
  struct InfoTypeDataRanks { Case<RANKS> wire; List<Text, 9, BREAK_AFTER> ranks; };
  Client<Family::GUILD, Action::AGREE> wire; Chunked _1;
  Int sessionId;
  ShortOf<GuildInfoType> infoType;
  OneOf<InfoTypeDataDescription, InfoTypeDataRanks> infoTypeData;
};
struct GuildCreateClientPacket {
  Client<Family::GUILD, Action::CREATE> wire; Chunked _1;
  Int sessionId; Break _2;
  Line guildTag, guildName, description;
};
struct GuildPlayerClientPacket {
  Client<Family::GUILD, Action::PLAYER> wire; Chunked _1;
  Int sessionId; Break _2;
  Line guildTag, recruiterName;
};
struct GuildTakeClientPacket {
  Client<Family::GUILD, Action::TAKE> wire;
  Int sessionId;
  ShortOf<GuildInfoType> infoType;
  SizedText<3> guildTag;
};
struct GuildUseClientPacket { Client<Family::GUILD, Action::USE> wire; Short playerId; };
struct GuildBuyClientPacket { Client<Family::GUILD, Action::BUY> wire; Int sessionId, amount; };
struct GuildOpenClientPacket { Client<Family::GUILD, Action::OPEN> wire; Short npcIndex; };
struct GuildTellClientPacket { Client<Family::GUILD, Action::TELL> wire; Int sessionId; Text guildIdentity; };
struct GuildReportClientPacket {
  Client<Family::GUILD, Action::REPORT> wire;
  Int sessionId; Text guildIdentity;
};
struct GuildJunkClientPacket { Client<Family::GUILD, Action::JUNK> wire; Int sessionId; };
struct GuildKickClientPacket { Client<Family::GUILD, Action::KICK> wire; Int sessionId; Text memberName; };
struct GuildRankClientPacket {
  Client<Family::GUILD, Action::RANK> wire;
  Int sessionId; Char rank; Text memberName;
};

}  // namespace pavrek::protocol
