// Failures that the server plays on demand: Server::fail, or the order ".fail NAME".
#pragma once

namespace pavrek::sandbox {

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
  GuildBusy,
  OfficeBusy,
  PriestBusy,
  ChestBroken
};

}  // namespace pavrek::sandbox
