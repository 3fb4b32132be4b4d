// Data files as they travel: whole, and always last in their packet.
#pragma once
#include "protocol/packets/declare.h"

// clang-format off
namespace pavrek::protocol {

struct MapFileContent { Record wire; Rest content; };
struct PubFileContent { Record wire; Char fileId; Rest content; };  // a table's files are numbered from 1

}  // namespace pavrek::protocol
