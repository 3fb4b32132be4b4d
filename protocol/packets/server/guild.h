// The guild master's answers, and what happens to the player's place in a guild.
#pragma once
#include "protocol/packets/declare.h"

// clang-format off
namespace pavrek::protocol {

enum class GuildReplyCode {
  BUSY = 1, NOT_APPROVED, ALREADY_MEMBER, NO_CANDIDATES, EXISTS, CREATE_BEGIN, CREATE_ADD_CONFIRM, CREATE_ADD,
  RECRUITER_OFFLINE, RECRUITER_NOT_HERE, RECRUITER_WRONG_GUILD, NOT_RECRUITER, JOIN_REQUEST, NOT_PRESENT,
  ACCOUNT_LOW, ACCEPTED, NOT_FOUND, UPDATED, RANKS_UPDATED, REMOVE_LEADER, REMOVE_NOT_MEMBER, REMOVED,
  RANKING_LEADER, RANKING_NOT_MEMBER
};

struct GuildReplyServerPacket {
  using enum GuildReplyCode;
  struct ReplyCodeDataCreateAddConfirm { Case<CREATE_ADD_CONFIRM> wire; Text name; };
  struct ReplyCodeDataCreateAdd { Case<CREATE_ADD> wire; Text name; };
  struct ReplyCodeDataJoinRequest { Case<JOIN_REQUEST> wire; Short playerId; Text name; };
  Server<Family::GUILD, Action::REPLY> wire;
  ShortOf<GuildReplyCode> replyCode;
  OneOf<ReplyCodeDataCreateAddConfirm, ReplyCodeDataCreateAdd, ReplyCodeDataJoinRequest> replyCodeData;
};

struct GuildRequestServerPacket { Server<Family::GUILD, Action::REQUEST> wire; Short playerId; Text text; };
struct GuildAcceptServerPacket { Server<Family::GUILD, Action::ACCEPT> wire; Char rank; };
struct GuildAgreeServerPacket {  // joined
  Server<Family::GUILD, Action::AGREE> wire; Chunked _1;
  Short shortValue; Break _2;
  Line guildTag, guildName, rankName;
};
struct GuildCreateServerPacket {
  Server<Family::GUILD, Action::CREATE> wire; Chunked _1;
  Short shortValue; Break _2;
  Line text1, text2, text3;
  Int intValue;
};
struct GuildTakeServerPacket { Server<Family::GUILD, Action::TAKE> wire; Text description; };
struct GuildBuyServerPacket { Server<Family::GUILD, Action::BUY> wire; Int gold; };
struct GuildSellServerPacket { Server<Family::GUILD, Action::SELL> wire; Int bankGold; };
struct GuildOpenServerPacket { Server<Family::GUILD, Action::OPEN> wire; Three sessionId; };
struct GuildKickServerPacket {  // the player is no longer in a guild
  Server<Family::GUILD, Action::KICK> wire;
  Const<Byte, 255> _1;
};
struct GuildRankServerPacket {
  Server<Family::GUILD, Action::RANK> wire; Chunked _1;
  List<Text, 9, BREAK_AFTER> ranks;
};

struct GuildStaff { Record wire; Chunked _1; Char rank; Break _2; Text name; };
struct GuildReportServerPacket {
  Server<Family::GUILD, Action::REPORT> wire; Chunked _1;
  Line guildName, guildTag, createDate, description, wealth;
  List<Text, 9, BREAK_AFTER> ranks;
  ShortCount staffCount; Break _2;
  List<GuildStaff, Counted, BREAK_AFTER> staff;
};
struct GuildMember { Record wire; Chunked _1; Char rank; Break _2; Line name; Text rankName; };
struct GuildTellServerPacket {
  Server<Family::GUILD, Action::TELL> wire; Chunked _1;
  ShortCount membersCount; Break _2;
  List<GuildMember, Counted, BREAK_AFTER> members;
};

}  // namespace pavrek::protocol
