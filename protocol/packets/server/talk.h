// Chat lines of every channel, and messages from the server.
#pragma once
#include "protocol/packets/declare.h"

// clang-format off
namespace pavrek::protocol {

enum class TalkReplyCode { NOT_FOUND = 1 };

struct GlobalChatMessage { Record wire; Chunked _1; Line playerName; Text message; };

// Guild, global, admin, private and announced lines name their speaker; public and party lines give an id.
struct TalkRequestServerPacket {
  Server<Family::TALK, Action::REQUEST> wire; Chunked _1;
  Line playerName;
  Text message;
};
struct TalkReplyServerPacket {
  Server<Family::TALK, Action::REPLY> wire;
  ShortOf<TalkReplyCode> replyCode;
  Text name;
};
struct TalkPlayerServerPacket { Server<Family::TALK, Action::PLAYER> wire; Short playerId; Text message; };
struct TalkOpenServerPacket { Server<Family::TALK, Action::OPEN> wire; Short playerId; Text message; };
struct TalkMsgServerPacket {
  Server<Family::TALK, Action::MSG> wire; Chunked _1;
  Line playerName;
  Text message;
};
struct TalkSpecServerPacket { Server<Family::TALK, Action::SPEC> wire; Text adminName; };
struct TalkAdminServerPacket {
  Server<Family::TALK, Action::ADMIN> wire; Chunked _1;
  Line playerName;
  Text message;
};
struct TalkListServerPacket {
  Server<Family::TALK, Action::LIST> wire; Chunked _1;
  List<GlobalChatMessage, ToEnd, BREAK_AFTER> messages;
};
struct TalkTellServerPacket {
  Server<Family::TALK, Action::TELL> wire; Chunked _1;
  Line playerName;
  Text message;
};
struct TalkAnnounceServerPacket {
  Server<Family::TALK, Action::ANNOUNCE> wire; Chunked _1;
  Line playerName;
  Text message;
};
struct TalkServerServerPacket { Server<Family::TALK, Action::SERVER> wire; Text message; };

struct MessageAcceptServerPacket {
  Server<Family::MESSAGE, Action::ACCEPT> wire; Chunked _1;
  List<Text, 4, BREAK_AFTER> messages;
};
struct MessageOpenServerPacket { Server<Family::MESSAGE, Action::OPEN> wire; Text message; };
struct MessageCloseServerPacket { Server<Family::MESSAGE, Action::CLOSE> wire; Word<"r"> _1; };
struct MessagePongServerPacket { Server<Family::MESSAGE, Action::PONG> wire; Const<Short, 2> _1; };

}  // namespace pavrek::protocol
