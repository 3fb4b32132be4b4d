// Banks, barbers, boards, books and inns.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/server/characters.h"

// clang-format off
namespace pavrek::protocol {

enum class CitizenUnsubscribeReply { NOT_CITIZEN, UNSUBSCRIBED };

struct BankOpenServerPacket {
  Server<Family::BANK, Action::OPEN> wire;
  Int goldBank;
  Three sessionId;
  Char lockerUpgrades;
};
struct BankReplyServerPacket { Server<Family::BANK, Action::REPLY> wire; Int goldInventory, goldBank; };

struct BarberOpenServerPacket { Server<Family::BARBER, Action::OPEN> wire; Int sessionId; };
struct BarberAgreeServerPacket { Server<Family::BARBER, Action::AGREE> wire; Int gold; AvatarChange change; };

struct BoardPostListing { Record wire; Chunked _1; Short postId; Break _2; Line author; Text subject; };
struct BoardOpenServerPacket {
  Server<Family::BOARD, Action::OPEN> wire; Chunked _1;
  Char boardId;
  CharCount postsCount; List<BoardPostListing, Counted, BREAK_AFTER> posts;
};
struct BoardPlayerServerPacket {
  Server<Family::BOARD, Action::PLAYER> wire; Chunked _1;
  Short postId;
  Text postBody;
};
struct BookReplyServerPacket {
  Server<Family::BOOK, Action::REPLY> wire; Chunked _1;
  CharacterDetails details;
  CharOf<CharacterIcon> icon; Break _2;
  List<Text, ToEnd, BREAK_AFTER> questNames;
};

struct CitizenOpenServerPacket {
  Server<Family::CITIZEN, Action::OPEN> wire; Chunked _1;
  Three homeId;
  Char currentHomeId;
  Short sessionId; Break _2;
  List<Text, 3, BREAK_BETWEEN> questions;
};
struct CitizenReplyServerPacket { Server<Family::CITIZEN, Action::REPLY> wire; Char questionsWrong; };
struct CitizenRemoveServerPacket {
  Server<Family::CITIZEN, Action::REMOVE> wire;
  CharOf<CitizenUnsubscribeReply> replyCode;
};
struct CitizenRequestServerPacket { Server<Family::CITIZEN, Action::REQUEST> wire; Int cost; };
struct CitizenAcceptServerPacket { Server<Family::CITIZEN, Action::ACCEPT> wire; Int goldAmount; };

}  // namespace pavrek::protocol
