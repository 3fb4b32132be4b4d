// Everything a declaration of packets and records needs.
//
// A packet, record or file is a struct whose first member, `wire`, says what it is, and whose other members
// stand in the order in which they travel and say by their types how. Reading, writing and comparing follow
// from that:
//
//   struct TalkTellClientPacket {
//     Client<Family::TALK, Action::TELL> wire; Chunked _1;
//     Line name;
//     Text message;
//   };
//
//   DataWriter writer;
//   write(writer, TalkTellClientPacket{.name = "anna", .message = "Hello"});
//
// Packets stand in client/ and server/, those of one family in files of one name. The build lists them.
#pragma once
#include "protocol/packets/families.h"
#include "protocol/packets/packet_list.h"
#include "protocol/packets/wire/heads.h"
#include "protocol/packets/wire/lists.h"
#include "protocol/packets/wire/marks.h"
#include "protocol/packets/wire/record_io.h"
#include "protocol/packets/wire/unions.h"
#include "protocol/packets/wire/values.h"

namespace pavrek {
using namespace protocol;  // the rest of the program writes the names bare
}
