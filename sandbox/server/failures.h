// Failures that the server plays on demand: Server::fail, or the order ".fail NAME".
#pragma once
#include <optional>
#include <string_view>

#include "protocol/packets/client/entry.h"

namespace pavrek::sandbox {

struct Game;
struct Player;
struct Packet;

// Each is played at the next packet that it fits, and answers as the name says.
enum class Failure {
  Outdated,  // at the handshake
  BannedForAWhile,
  BannedForEver,
  WrongAnswer,  // to the challenge
  NoServer,     // the port is closed at once, until Server::listen(true)
  Silent,       // at any packet: no answer
  Lost,         // at any packet: the connection is cut
  AccountTaken,
  AccountRefused,
  AccountDenied,
  PasswordNotChanged,
  UnknownUser,
  WrongPassword,
  LoginBanned,
  LoginInUse,
  ServerFull,
  CharacterTaken,
  CharactersFull,
  CharacterRefused,
  Busy,  // when entering the game
  CharacterInGame,
  UnknownCharacter,  // a deletion of character 999; in the game a step of player 999
  BadFile,           // the next file has the right length, but random bytes
  CutFile,           // the next file ends in the middle
  DamagedFile,       // the next table has a length below 0
  TinyFile,          // the next map has three bytes
  MissingRecord,     // the next table declares one record more than it has
  GuildBusy,
  OfficeBusy,
  PriestBusy,
  ChestBroken
};

std::optional<Failure> failureNamed(std::string_view);
bool playFailure(Game&, Player&, const Packet&);  // false: none was asked for that fits
// A file as it is, unless it is to be bad.
protocol::Bytes spoilt(Game&, protocol::FileType, protocol::Bytes file);

}  // namespace pavrek::sandbox
