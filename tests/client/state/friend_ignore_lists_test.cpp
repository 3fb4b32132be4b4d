#include "client/state/friend_ignore_lists.h"

#include <gtest/gtest.h>

#include "tests/client/state/notes.h"

namespace pavrek {

struct FriendIgnoreListsTest : testing::Test, FriendIgnoreListener {
  FriendIgnoreLists lists;
  Notes notes;
  Subscription subscription = lists.listeners.subscribe(*this);
  void friendAdded(const std::string& name) override { notes.add("friend", name); }
  void friendRemoved(const std::string& name) override { notes.add("no friend", name); }
  void ignoredAdded(const std::string& name) override { notes.add("ignored", name); }
  void ignoredRemoved(const std::string& name) override { notes.add("not ignored", name); }
  void onlinePlayersChanged() override { notes.add("online"); }
};

TEST_F(FriendIgnoreListsTest, ANameIsInOneListOnly) {
  lists.addFriend("Anna");
  lists.addFriend("ANNA");
  lists.addIgnored("anna");
  EXPECT_TRUE(lists.isIgnored("aNNa"));
  EXPECT_FALSE(lists.isFriend("anna"));
  lists.addFriend("Anna");
  lists.removeIgnored("anna");
  EXPECT_EQ(notes.take(), "friend anna, no friend anna, ignored anna, not ignored anna, friend anna");

  lists.addIgnored("bert");
  lists.addFriend("carl");
  notes.take();
  subscription = {};
  subscription = lists.listeners.subscribe(*this);
  EXPECT_EQ(notes.take(), "friend anna, friend carl, ignored bert");
}

TEST_F(FriendIgnoreListsTest, OnlinePlayersAreSortedByName) {
  lists.setOnlinePlayers(
      {{.name = "bob"}, {.name = "Carl"}, {.name = "Al"}, {.name = "BOB"}, {.name = "alice"}});
  std::string names;
  for (const OnlinePlayer& player : lists.onlinePlayers()) names += *player.name + " ";
  EXPECT_EQ(names, "Al alice bob BOB Carl ");
  EXPECT_EQ(notes.take(), "online");
}

}  // namespace pavrek
