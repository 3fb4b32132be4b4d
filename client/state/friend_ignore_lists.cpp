#include "client/state/friend_ignore_lists.h"

#include <algorithm>

#include "framework/text.h"

namespace pavrek {

FriendIgnoreLists::FriendIgnoreLists()
    : listeners([this](FriendIgnoreListener& listener) {
        for (const auto& name : std::set(friendNames_)) listener.friendAdded(name);
        for (const auto& name : std::set(ignoredNames_)) listener.ignoredAdded(name);
      }) {}

bool FriendIgnoreLists::isFriend(std::string_view name) const { return friendNames_.contains(lower(name)); }
bool FriendIgnoreLists::isIgnored(std::string_view name) const { return ignoredNames_.contains(lower(name)); }

void FriendIgnoreLists::addFriend(std::string_view name) {
  removeIgnored(name);
  add(friendNames_, name, &FriendIgnoreListener::friendAdded);
}
void FriendIgnoreLists::addIgnored(std::string_view name) {
  removeFriend(name);
  add(ignoredNames_, name, &FriendIgnoreListener::ignoredAdded);
}
void FriendIgnoreLists::removeFriend(std::string_view name) {
  remove(friendNames_, name, &FriendIgnoreListener::friendRemoved);
}
void FriendIgnoreLists::removeIgnored(std::string_view name) {
  remove(ignoredNames_, name, &FriendIgnoreListener::ignoredRemoved);
}

void FriendIgnoreLists::add(Names& names, std::string_view name, Event added) {
  const std::string key = lower(name);
  if (names.insert(key).second) listeners.notifyListeners(added, key);
}
void FriendIgnoreLists::remove(Names& names, std::string_view name, Event removed) {
  const std::string key = lower(name);
  if (names.erase(key)) listeners.notifyListeners(removed, key);
}

void FriendIgnoreLists::setOnlinePlayers(std::vector<OnlinePlayer> players) {
  std::ranges::stable_sort(players, [](const OnlinePlayer& a, const OnlinePlayer& b) {
    return compareIgnoringCase(*a.name, *b.name) < 0;
  });
  online_ = std::move(players);
  listeners.notifyListeners(&FriendIgnoreListener::onlinePlayersChanged);
}

void FriendIgnoreLists::setOnlineFriendNames(std::vector<std::string> names) {
  onlineFriendNames_ = std::move(names);
  listeners.notifyListeners(&FriendIgnoreListener::onlineFriendsChanged);
}

}  // namespace pavrek
