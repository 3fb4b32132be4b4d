// Priests and marriage offices.
#pragma once
#include "protocol/packets/declare.h"

// clang-format off
namespace pavrek::protocol {

enum class MarriageRequestType { MARRIAGE_APPROVAL = 1, DIVORCE };

struct PriestOpenClientPacket { Client<Family::PRIEST, Action::OPEN> wire; Int npcIndex; };
struct PriestRequestClientPacket {
  Client<Family::PRIEST, Action::REQUEST> wire; Chunked _1;
  Int sessionId; Break _2;
  Text name;
};
struct PriestAcceptClientPacket { Client<Family::PRIEST, Action::ACCEPT> wire; Short sessionId; };
struct PriestUseClientPacket { Client<Family::PRIEST, Action::USE> wire; Int sessionId; };

struct MarriageOpenClientPacket { Client<Family::MARRIAGE, Action::OPEN> wire; Short npcIndex; };
struct MarriageRequestClientPacket {
  Client<Family::MARRIAGE, Action::REQUEST> wire; Chunked _1;
  CharOf<MarriageRequestType> requestType;
  Int sessionId; Break _2;
  Text name;
};

}  // namespace pavrek::protocol
