#include "sandbox/server/failures.h"

#include <algorithm>
#include <functional>
#include <span>

#include "framework/text.h"
#include "protocol/packets/client/guild.h"
#include "protocol/packets/client/movement.h"
#include "protocol/packets/client/wedding.h"
#include "protocol/packets/server/guild.h"
#include "protocol/packets/server/movement.h"
#include "protocol/packets/server/wedding.h"
#include "protocol/packets/wire/enumerator_names.h"
#include "sandbox/server/families/refusals.h"

namespace pavrek::sandbox {

using namespace protocol;

namespace {

struct Row {
  Failure failure;
  std::vector<int> at;  // keys of the packets that it fits; none: any packet
  std::function<void(Player&)> play;
};

template <class Code> std::function<void(Player&)> refusal(Code code) {
  return [code](Player& player) { refuse(player, code); };
}

std::function<void(Player&)> ban(BanType type, int minutes) {
  using Banned = InitInitServerPacket::ReplyCodeDataBanned;
  Banned banned{.banType = type};
  if (type == BanType::TEMPORARY) banned.banTypeData = Banned::BanTypeDataTemporary{.banDetail = minutes};
  return [banned](Player& player) {
    player.send(InitInitServerPacket{.replyCode = InitReplyCode::BANNED, .replyCodeData = banned});
  };
}

std::span<const Row> rows() {
  using enum Failure;
  constexpr int handshake = keyOf<InitInitClientPacket>, login = keyOf<LoginRequestClientPacket>,
                welcome = keyOf<WelcomeRequestClientPacket>;
  const std::vector<int> account{keyOf<AccountRequestClientPacket>, keyOf<AccountCreateClientPacket>};
  const std::vector<int> character{keyOf<CharacterRequestClientPacket>, keyOf<CharacterCreateClientPacket>};
  static const std::vector<Row> all{
      {Silent, {}, [](Player&) {}},
      {Lost, {}, [](Player& player) { player.isGone = true; }},
      {Outdated, {handshake}, [](Player& player) { refuseVersion(player, 4); }},
      {BannedForAWhile, {handshake}, ban(BanType::TEMPORARY, 30)},
      {BannedForEver, {handshake}, ban(BanType::PERMANENT, 0)},
      {AccountTaken, account, refusal(AccountReplyCode::EXISTS)},
      {AccountRefused, account, refusal(AccountReplyCode::NOT_APPROVED)},
      {AccountDenied, account, refusal(AccountReplyCode::REQUEST_DENIED)},
      {PasswordNotChanged, {keyOf<AccountAgreeClientPacket>}, refusal(AccountReplyCode::CHANGE_FAILED)},
      {UnknownUser, {login}, refusal(LoginReplyCode::WRONG_USER)},
      {WrongPassword, {login}, refusal(LoginReplyCode::WRONG_USER_PASSWORD)},
      {LoginBanned, {login}, refusal(LoginReplyCode::BANNED)},
      {LoginInUse, {login}, refusal(LoginReplyCode::LOGGED_IN)},
      {ServerFull, {login}, refusal(LoginReplyCode::BUSY)},
      {CharacterTaken, character, refusal(CharacterReplyCode::EXISTS)},
      {CharactersFull, character, refusal(CharacterReplyCode::FULL)},
      {CharacterRefused, character, refusal(CharacterReplyCode::NOT_APPROVED)},
      {GuildBusy,
       {keyOf<GuildRequestClientPacket>},
       [](Player& player) { player.send(GuildReplyServerPacket{.replyCode = GuildReplyCode::BUSY}); }},
      {OfficeBusy,
       {keyOf<MarriageRequestClientPacket>},
       [](Player& player) {
         player.send(MarriageReplyServerPacket{.replyCode = MarriageReplyCode::SERVICE_BUSY});
       }},
      {PriestBusy,
       {keyOf<PriestRequestClientPacket>},
       [](Player& player) { player.send(PriestReplyServerPacket{.replyCode = PriestReplyCode::BUSY}); }},
      {UnknownCharacter,
       {keyOf<CharacterTakeClientPacket>},
       [](Player& player) {
         player.send(CharacterPlayerServerPacket{.sessionId = player.nextSession(), .characterId = 999});
       }},
      {Busy, {welcome}, refusal(WelcomeCode::SERVER_BUSY)},
      {CharacterInGame, {welcome}, refusal(WelcomeCode::LOGGED_IN)},
  };
  return all;
}

}  // namespace

bool playFailure(Game& game, Player& player, const Packet& packet) {
  for (const Row& row : rows()) {
    const bool fits = row.at.empty() ? packet.key != keyOf<ConnectionPingClientPacket>
                                     : std::ranges::count(row.at, packet.key) > 0;
    if (!fits || !game.fails(row.failure)) continue;
    row.play(player);
    return true;
  }
  return false;
}

std::optional<Failure> failureNamed(std::string_view name) {
  constexpr int count = static_cast<int>(Failure::ChestBroken) + 1;
  static constexpr auto names = enumeratorNames<Failure, count>();
  const auto found =
      std::ranges::find_if(names, [&](std::string_view each) { return equalIgnoringCase(each, name); });
  if (found == names.end()) return {};
  return static_cast<Failure>(found - names.begin());
}

Bytes spoilt(Game& game, FileType type, Bytes file) {
  constexpr std::size_t countOfRecords = 7, firstLength = 10;  // places in a table
  if (game.fails(Failure::CutFile)) file.resize(file.size() / 2);
  if (game.fails(Failure::BadFile))
    for (auto& byte : file) byte = static_cast<std::uint8_t>(game.random(0, 255));
  if (type == FileType::EMF) {
    if (game.fails(Failure::TinyFile)) file.resize(3);
  } else if (game.fails(Failure::DamagedFile)) {
    file.at(firstLength) = 0;
  } else if (game.fails(Failure::MissingRecord)) {
    file.at(countOfRecords)++;
  }
  return file;
}

}  // namespace pavrek::sandbox
