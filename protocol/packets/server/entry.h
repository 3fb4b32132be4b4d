// From an open connection into the game: the handshake, accounts, characters, files and player lists.
#pragma once
#include "protocol/packets/declare.h"
#include "protocol/packets/records.h"
#include "protocol/packets/server/characters.h"
#include "protocol/packets/server/file_contents.h"
#include "protocol/packets/server/players.h"

// clang-format off
namespace pavrek::protocol {

enum class InitReplyCode {
  OUT_OF_DATE = 1, OK, BANNED, WARP_MAP, FILE_EMF, FILE_EIF, FILE_ENF, FILE_ESF, PLAYERS_LIST, MAP_MUTATION,
  PLAYERS_LIST_FRIENDS, FILE_ECF
};
enum class BanType { TEMPORARY = 1, PERMANENT };
enum class AccountReplyCode { EXISTS = 1, NOT_APPROVED, CREATED, CHANGE_FAILED = 5, CHANGED, REQUEST_DENIED };
enum class CharacterReplyCode { EXISTS = 1, FULL, FULL3, NOT_APPROVED, OK, DELETED };

struct InitInitServerPacket {
  using enum InitReplyCode;
  struct ReplyCodeDataOutOfDate { Case<OUT_OF_DATE> wire; Version version; };
  struct ReplyCodeDataOk {
    Case<OK> wire;
    Byte firstSequenceValue, secondSequenceValue, decodeMultiple, encodeMultiple;
    Short playerId;
    Three challengeAnswer;
  };
  struct ReplyCodeDataBanned {
    struct BanTypeDataTemporary { Case<0, BanType::TEMPORARY> wire; Byte banDetail; };
    Case<BANNED> wire;
    ByteOf<BanType> banType;
    OneOf<BanTypeDataTemporary> banTypeData;
  };
  struct ReplyCodeDataMap { Case<WARP_MAP, FILE_EMF, MAP_MUTATION> wire; MapFileContent mapFile; };
  struct ReplyCodeDataPub { Case<FILE_EIF, FILE_ENF, FILE_ESF, FILE_ECF> wire; PubFileContent pubFile; };
  struct ReplyCodeDataPlayersList { Case<PLAYERS_LIST> wire; Chunked _1; PlayersList playersList; };
  struct ReplyCodeDataPlayersListFriends {
    Case<PLAYERS_LIST_FRIENDS> wire; Chunked _1;
    PlayersListFriends playersList;
  };
  Server<Family::INIT, Action::INIT> wire;
  ByteOf<InitReplyCode> replyCode;
  OneOf<ReplyCodeDataOutOfDate, ReplyCodeDataOk, ReplyCodeDataBanned, ReplyCodeDataMap, ReplyCodeDataPub,
        ReplyCodeDataPlayersList, ReplyCodeDataPlayersListFriends> replyCodeData;
};
struct ConnectionPlayerServerPacket {
  Server<Family::CONNECTION, Action::PLAYER> wire;
  Short firstSequenceValue;
  Char secondSequenceValue;
};

struct AccountReplyServerPacket {  // reply codes from 10 on are the session id for an approved name
  using enum AccountReplyCode;
  struct ReplyCodeDataNo {
    Case<EXISTS, NOT_APPROVED, CHANGE_FAILED, CHANGED, REQUEST_DENIED> wire; Word<"NO"> _1;
  };
  struct ReplyCodeDataCreated { Case<CREATED> wire; Word<"GO"> _1; };
  struct ReplyCodeDataDefault { AnyBut<0, 4, 8, 9> wire; Char sequenceStart; Word<"OK"> _1; };
  Server<Family::ACCOUNT, Action::REPLY> wire;
  ShortOf<AccountReplyCode> replyCode;
  OneOf<ReplyCodeDataNo, ReplyCodeDataCreated, ReplyCodeDataDefault> replyCodeData;
};

struct CharacterReplyServerPacket {  // reply codes from 10 on are the session id for creating a character
  using enum CharacterReplyCode;
  struct ReplyCodeDataNo { Case<EXISTS, FULL, FULL3, NOT_APPROVED> wire; Word<"NO"> _1; };
  struct ReplyCodeDataOk {
    Case<OK> wire;
    CharCount charactersCount; Const<Char, 0> _1; Break _2;
    List<CharacterListEntry, Counted, BREAK_AFTER> characters;
  };
  struct ReplyCodeDataDeleted {
    Case<DELETED> wire;
    CharCount charactersCount; Break _1;
    List<CharacterListEntry, Counted, BREAK_AFTER> characters;
  };
  struct ReplyCodeDataDefault { AnyBut<0, 7, 8, 9> wire; Word<"OK"> _1; };
  Server<Family::CHARACTER, Action::REPLY> wire; Chunked _1;
  ShortOf<CharacterReplyCode> replyCode;
  OneOf<ReplyCodeDataNo, ReplyCodeDataOk, ReplyCodeDataDeleted, ReplyCodeDataDefault> replyCodeData;
};
struct CharacterPlayerServerPacket {
  Server<Family::CHARACTER, Action::PLAYER> wire;
  Short sessionId;
  Int characterId;
};

}  // namespace pavrek::protocol
