#include "client/state/party_model.h"

#include <gtest/gtest.h>

#include "tests/client/state/notes.h"

namespace pavrek {

struct PartyModelTest : testing::Test, PartyListener {
  PartyModel party;
  Notes notes;
  Subscription subscription = party.listeners.subscribe(*this);
  void memberUpdated(const PartyMember& m) override {
    notes.add("member", m.name, m.level, m.hpPercentage);
    EXPECT_EQ(party.members().size(), expectedSize);
  }
  void memberRemoved(int playerId) override { notes.add("removed", playerId); }
  size_t expectedSize = 2;

  static PartyMember member(int id, const char* name) {
    return {.playerId = id, .leader = false, .level = 1, .hpPercentage = 100, .name = name};
  }
};

TEST_F(PartyModelTest, KeepsTheOrderOfTheServer) {
  party.setMembers({member(5, "anna"), member(2, "bert")});
  party.setMemberLevel(5, 7);
  party.setMemberHpPercentage(5, 30);
  party.setMemberLevel(9, 7);
  EXPECT_EQ(notes.take(), "member anna 1 100, member bert 1 100, member anna 7 100, member anna 7 30");
  party.setMembers({member(2, "bert"), member(3, "carl")});
  EXPECT_EQ(notes.take(), "removed 5, removed 2, member bert 1 100, member carl 1 100");
  expectedSize = 3;
  party.addMember(member(1, "dora"));
  EXPECT_EQ(party.members().back().name, "dora");
}

TEST_F(PartyModelTest, RemovesMembers) {
  party.setMembers({member(5, "anna"), member(2, "bert")});
  notes.take();
  EXPECT_EQ(party.removeMember(5)->name, "anna");
  EXPECT_FALSE(party.removeMember(5));
  EXPECT_EQ(party.find(5), nullptr);
  party.clear();
  EXPECT_EQ(notes.take(), "removed 5, removed 5, removed 2");
  EXPECT_TRUE(party.members().empty());
}

}  // namespace pavrek
