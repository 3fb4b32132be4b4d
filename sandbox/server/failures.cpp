#include "sandbox/server/failures.h"

#include <algorithm>
#include <functional>
#include <span>

#include "protocol/packets/client/guild.h"
#include "protocol/packets/client/wedding.h"
#include "protocol/packets/server/guild.h"
#include "protocol/packets/server/wedding.h"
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
      {Busy, {welcome}, refusal(WelcomeCode::SERVER_BUSY)},
      {CharacterInGame, {welcome}, refusal(WelcomeCode::LOGGED_IN)},
  };
  return all;
}

}  // namespace

bool playFailure(Game& game, Player& player, const Packet& packet) {
  for (const Row& row : rows()) {
    const bool fits = row.at.empty() || std::ranges::count(row.at, packet.key);
    if (!fits || !game.fails(row.failure)) continue;
    row.play(player);
    return true;
  }
  return false;
}

Bytes spoilt(Game& game, Bytes file) {
  if (game.fails(Failure::CutFile)) file.resize(file.size() / 2);
  if (game.fails(Failure::BadFile))
    for (auto& byte : file) byte = static_cast<std::uint8_t>(game.random(0, 255));
  return file;
}

}  // namespace pavrek::sandbox
