#include "client/controllers/guild_controller.h"

#include <algorithm>

#include "client/net/client_session.h"
#include "client/state/session_state.h"
#include "framework/text.h"

namespace pavrek {

namespace {

constexpr int foundingPrice = 50'000, leastDeposit = 1'000;  // gold
constexpr int firstMemberRank = 2, lastRank = 10;            // lower ones lead
constexpr size_t ranks = 9;
constexpr size_t longestTag = 3, longestName = 24, longestDescription = 240, longestRankName = 16;

}  // namespace

GuildController::GuildController(ClientSession& session) : session_(session) {
  session.on<GuildOpenServerPacket>([this, &session](const auto& packet) {
    session.state().sessionId = packet.sessionId;
    listeners.notifyListeners(&GuildView::openGuildDialog);
  });
  session.on<Reply>([this](const Reply& reply) { onReply(reply); });
  session.on<GuildRequestServerPacket>([this](const auto& packet) {
    listeners.notifyListeners(&GuildView::confirmCreateRequest, packet.playerId, packet.text);
  });
  session.on<GuildAgreeServerPacket>([&session](const auto& packet) {
    PlayerCharacterModel& player = session.state().player;
    player.guildTag = packet.guildTag;
    player.setGuildName(packet.guildName);
    player.setGuildRankName(packet.rankName);
  });
  session.on<GuildAcceptServerPacket>(
      [&session](const auto& packet) { session.state().player.guildRank = packet.rank; });
  session.on<GuildKickServerPacket>([this](const auto&) { onLeft(); });
  session.on<GuildReportServerPacket>(
      [this](const auto& packet) { listeners.notifyListeners(&GuildView::showGuildInfo, packet); });
  session.on<GuildTellServerPacket>([this](const auto& packet) {
    std::vector<GuildMember> members = packet.members;
    std::ranges::stable_sort(members, {}, [](const GuildMember& member) { return *member.rank; });
    listeners.notifyListeners(&GuildView::showMembers, members);
  });
  session.on<GuildTakeServerPacket>([this](const auto& packet) {
    listeners.notifyListeners(&GuildView::showDescription, packet.description);
  });
  session.on<GuildRankServerPacket>(
      [this](const auto& packet) { listeners.notifyListeners(&GuildView::showRanks, packet.ranks); });
  session.on<GuildSellServerPacket>([this, &session](const auto& packet) {
    session.state().guild.bankBalance = packet.bankGold;
    listeners.notifyListeners(&GuildView::showBank, packet.bankGold);
  });
  session.on<GuildBuyServerPacket>([this](const auto& packet) { onDeposit(packet.gold); });
}

void GuildController::onReply(const Reply& reply) {
  const SessionState& state = session_.state();
  const GuildReplyCode code = reply.replyCode;
  if (const auto* request = as<Reply::ReplyCodeDataJoinRequest>(reply.replyCodeData)) {
    listeners.notifyListeners(&GuildView::confirmJoinRequest, request->playerId, request->name);
  } else if (const auto* candidate = as<Reply::ReplyCodeDataCreateAdd>(reply.replyCodeData)) {
    listeners.notifyListeners(&GuildView::addCandidate, candidate->name);
    if (code == GuildReplyCode::CREATE_ADD_CONFIRM) listeners.notifyListeners(&GuildView::confirmCreate);
  } else if (code == GuildReplyCode::CREATE_BEGIN) {
    listeners.notifyListeners(&GuildView::beginCandidateList);
    listeners.notifyListeners(&GuildView::addCandidate, state.player.name);
  } else {
    listeners.notifyListeners(&GuildView::showReply, code, state.guild.memberName);
  }
}

void GuildController::onDeposit(std::int64_t goldLeft) {
  SessionState& state = session_.state();
  state.guild.bankBalance += state.inventory.getAmount(goldId) - goldLeft;
  state.inventory.setGold(goldLeft);
  listeners.notifyListeners(&GuildView::showDepositAccepted, state.guild.bankBalance);
}

void GuildController::onLeft() {
  PlayerCharacterModel& player = session_.state().player;
  player.guildTag = "   ";
  player.guildRank = 0;
  player.setGuildName("");
  player.setGuildRankName("");
}

bool GuildController::refuse(GuildRefusal why) {
  listeners.notifyListeners(&GuildView::showRefusal, why);
  return false;
}

bool GuildController::checkInGuild() {
  return session_.state().player.isInGuild() || refuse(GuildRefusal::NOT_MEMBER);
}

bool GuildController::checkNotInGuild() {
  if (!session_.state().player.isInGuild()) return true;
  listeners.notifyListeners(&GuildView::showReply, GuildReplyCode::ALREADY_MEMBER, "");
  return false;
}

bool GuildController::checkGuildLeader() {
  if (!checkInGuild()) return false;
  return session_.state().player.guildRank < firstMemberRank || refuse(GuildRefusal::ACCESS_NOT_ALLOWED);
}

bool GuildController::checkTag(const std::string& tag) {
  if (tag.empty()) return refuse(GuildRefusal::TAG_EMPTY);
  if (tag.size() < 2) return refuse(GuildRefusal::TAG_SHORT);
  return tag.size() <= longestTag;
}

bool GuildController::checkFoundersGold() {
  return session_.state().inventory.carries(goldId, foundingPrice) || refuse(GuildRefusal::NOT_ENOUGH_GOLD);
}

bool GuildController::requestCreation(const std::string& tag, const std::string& name,
                                      const std::string& description) {
  if (!checkTag(tag)) return false;
  if (name.empty()) return refuse(GuildRefusal::NAME_EMPTY);
  if (name.size() < 4) return refuse(GuildRefusal::NAME_SHORT);
  if (name.size() > longestName || description.size() > longestDescription) return false;
  if (lower(tag[0]) != lower(name[0])) return refuse(GuildRefusal::TAG_INVALID);
  if (!checkFoundersGold()) return false;
  SessionState& state = session_.state();
  state.guild.tag = tag;
  state.guild.name = name;
  state.guild.description = description;
  session_.send(GuildRequestClientPacket{.sessionId = state.sessionId, .guildTag = tag, .guildName = name});
  return true;
}

void GuildController::createGuild() {
  if (!checkNotInGuild() || !checkFoundersGold()) return;
  const SessionState& state = session_.state();
  session_.send(GuildCreateClientPacket{.sessionId = state.sessionId,
                                        .guildTag = state.guild.tag,
                                        .guildName = state.guild.name,
                                        .description = state.guild.description});
}

bool GuildController::requestJoin(const std::string& tag, const std::string& recruiterName) {
  if (!checkNotInGuild() || !checkTag(tag)) return false;
  if (recruiterName.empty()) return refuse(GuildRefusal::RECRUITER_EMPTY);
  session_.send(GuildPlayerClientPacket{
      .sessionId = session_.state().sessionId, .guildTag = tag, .recruiterName = recruiterName});
  return true;
}

void GuildController::acceptCreateRequest(int playerId) {
  session_.send(GuildAcceptClientPacket{.playerId = playerId});
}
void GuildController::acceptJoinRequest(int playerId) {
  session_.send(GuildUseClientPacket{.playerId = playerId});
}

bool GuildController::leaveGuild() {
  if (!checkInGuild()) return false;
  session_.send(GuildRemoveClientPacket{.sessionId = session_.state().sessionId});
  return true;
}

bool GuildController::requestGuildInfo(const std::string& tag) {
  if (!checkTag(tag)) return false;
  session_.send(GuildReportClientPacket{.sessionId = session_.state().sessionId, .guildIdentity = tag});
  return true;
}

bool GuildController::requestMemberList(const std::string& tag) {
  if (!checkTag(tag)) return false;
  session_.send(GuildTellClientPacket{.sessionId = session_.state().sessionId, .guildIdentity = tag});
  return true;
}

void GuildController::requestInfo(GuildInfoType type) {
  const SessionState& state = session_.state();
  std::string tag = state.player.guildTag;
  tag.resize(longestTag, ' ');
  session_.send(GuildTakeClientPacket{.sessionId = state.sessionId, .infoType = type, .guildTag = tag});
}

void GuildController::requestDescription() {
  if (checkGuildLeader()) requestInfo(GuildInfoType::DESCRIPTION);
}
void GuildController::requestRanks() {
  if (checkGuildLeader()) requestInfo(GuildInfoType::RANKS);
}
void GuildController::requestBank() {
  if (checkInGuild()) requestInfo(GuildInfoType::BANK);
}

void GuildController::updateDescription(const std::string& description) {
  using Request = GuildAgreeClientPacket;
  if (!checkGuildLeader() || description.size() > longestDescription) return;
  session_.send(Request{.sessionId = session_.state().sessionId,
                        .infoType = GuildInfoType::DESCRIPTION,
                        .infoTypeData = Request::InfoTypeDataDescription{.description = description}});
}

void GuildController::updateRanks(const std::vector<std::string>& names) {
  using Request = GuildAgreeClientPacket;
  const auto isLong = [](const std::string& name) { return name.size() > longestRankName; };
  if (!checkGuildLeader() || names.size() != ranks || std::ranges::any_of(names, isLong)) return;
  session_.send(Request{.sessionId = session_.state().sessionId,
                        .infoType = GuildInfoType::RANKS,
                        .infoTypeData = Request::InfoTypeDataRanks{.ranks = names}});
}

bool GuildController::setMemberRank(const std::string& memberName, int rank) {
  if (memberName.empty()) return refuse(GuildRefusal::MEMBER_NAME_EMPTY);
  if (!checkGuildLeader() || rank < 0 || rank > lastRank) return true;
  SessionState& state = session_.state();
  state.guild.memberName = memberName;
  session_.send(GuildRankClientPacket{.sessionId = state.sessionId, .rank = rank, .memberName = memberName});
  return true;
}

bool GuildController::kickMember(const std::string& memberName) {
  if (memberName.empty()) return refuse(GuildRefusal::MEMBER_NAME_EMPTY);
  SessionState& state = session_.state();
  state.guild.memberName = memberName;
  session_.send(GuildKickClientPacket{.sessionId = state.sessionId, .memberName = memberName});
  return true;
}

bool GuildController::disbandGuild() {
  if (!checkGuildLeader()) return false;
  session_.send(GuildJunkClientPacket{.sessionId = session_.state().sessionId});
  return true;
}

void GuildController::beginDeposit() {
  if (!checkInGuild()) return;
  const std::int64_t gold = session_.state().inventory.getAmount(goldId);
  if (gold < leastDeposit) {
    refuse(GuildRefusal::DEPOSIT_DENIED);
  } else {
    listeners.notifyListeners(&GuildView::askDepositAmount, gold);
  }
}

void GuildController::depositGold(std::int64_t amount) {
  const SessionState& state = session_.state();
  if (!checkInGuild() || !state.inventory.carries(goldId, amount)) return;
  if (amount < leastDeposit) {
    refuse(GuildRefusal::DEPOSIT_DENIED);
  } else {
    session_.send(GuildBuyClientPacket{.sessionId = state.sessionId, .amount = amount});
  }
}

}  // namespace pavrek
