#include "client/state/party_model.h"

#include <algorithm>

namespace pavrek {

namespace {

auto hasId(int playerId) {
  return [=](const PartyMember& member) { return member.playerId == playerId; };
}

}  // namespace

PartyModel::PartyModel()
    : listeners([this](PartyListener& listener) {
        for (const PartyMember& member : std::vector(list_)) listener.memberUpdated(member);
      }) {}

const PartyMember* PartyModel::find(int playerId) const {
  const auto found = std::ranges::find_if(list_, hasId(playerId));
  return found == list_.end() ? nullptr : &*found;
}

void PartyModel::setMembers(const std::vector<PartyMember>& members) {
  clear();
  for (const PartyMember& member : members) put(member);
  for (const PartyMember& member : members) listeners.notifyListeners(&PartyListener::memberUpdated, member);
}

void PartyModel::addMember(const PartyMember& member) {
  put(member);
  listeners.notifyListeners(&PartyListener::memberUpdated, member);
}

std::optional<PartyMember> PartyModel::removeMember(int playerId) {
  std::optional<PartyMember> member;
  if (const PartyMember* found = find(playerId)) member = *found;
  std::erase_if(list_, hasId(playerId));
  listeners.notifyListeners(&PartyListener::memberRemoved, playerId);
  return member;
}

void PartyModel::clear() {
  for (const PartyMember& member : std::vector(list_)) removeMember(member.playerId);
}

void PartyModel::setMemberLevel(int playerId, int level) { change(playerId, &PartyMember::level, level); }
void PartyModel::setMemberHpPercentage(int playerId, int percentage) {
  change(playerId, &PartyMember::hpPercentage, percentage);
}

void PartyModel::change(int playerId, Char PartyMember::*field, int value) {
  const PartyMember* found = find(playerId);
  if (!found) return;
  PartyMember member = *found;
  member.*field = value;
  addMember(member);
}

void PartyModel::put(const PartyMember& member) {
  const auto old = std::ranges::find_if(list_, hasId(member.playerId));
  if (old == list_.end()) {
    list_.push_back(member);
  } else {
    *old = member;
  }
}

}  // namespace pavrek
