// Items on the ground, on the body, in chests and lockers; quests and their rewards.
#include "protocol/packets/client/item.h"
#include "protocol/packets/client/quest.h"
#include "protocol/packets/client/services.h"
#include "protocol/packets/server/item.h"
#include "protocol/packets/server/quest.h"
#include "protocol/packets/server/services.h"
#include "protocol/packets/server/skill.h"
#include "tests/end_to_end/in_game_test.h"

namespace pavrek {
namespace {

struct ItemsTest : InGameTest {};

TEST_F(ItemsTest, AnItemIsDroppedPickedUpWornAndTakenOff) {
  constexpr int sword = 9;
  client.enter(0);
  const auto dropped = client.ask<ItemDropServerPacket>(
      ItemDropClientPacket{.item = {.id = sword, .amount = 1}, .coords = {.x = 255, .y = 255}});
  EXPECT_EQ(dropped.remainingAmount, 0);
  EXPECT_EQ(carried(sword), 0);
  const auto taken = client.ask<ItemGetServerPacket>(ItemGetClientPacket{.itemUid = dropped.itemUid});
  EXPECT_EQ(taken.weight.current, dropped.weight.current + 5);

  const auto worn =
      client.ask<PaperdollAgreeServerPacket>(PaperdollAddClientPacket{.itemId = sword, .subSlot = 0});
  const auto& looks = as<AvatarChange::ChangeTypeDataEquipment>(worn.change.changeTypeData)->equipment;
  EXPECT_EQ(looks.weapon, 1);
  EXPECT_EQ(worn.stats.combatStats.maxDamage, 5 + 5);
  client.ask<PaperdollRemoveServerPacket>(PaperdollRemoveClientPacket{.itemId = sword, .subSlot = 0});
  EXPECT_EQ(carried(sword), 1);
}

TEST_F(ItemsTest, ChestsAndLockersKeepWhatIsPutIntoThem) {
  client.enter(0);
  place() = {1, 13, 23};
  const Coords chest{.x = 14, .y = 23};
  const auto opened = client.ask<ChestOpenServerPacket>(ChestOpenClientPacket{.coords = chest});
  EXPECT_EQ(opened.items->size(), 2u);
  const auto taken = client.ask<ChestGetServerPacket>(ChestTakeClientPacket{.coords = chest, .itemId = 2});
  EXPECT_EQ(taken.items->size(), 1u);
  EXPECT_EQ(carried(2), 10);

  place() = {1, 16, 21};
  const Coords locker{.x = 16, .y = 22};
  client.ask<LockerOpenServerPacket>(LockerOpenClientPacket{.coords = locker});
  client.ask<LockerReplyServerPacket>(
      LockerAddClientPacket{.coords = locker, .item = {.id = 2, .amount = 4}});
  EXPECT_EQ(carried(2), 6);
  client.ask<LockerGetServerPacket>(LockerTakeClientPacket{.coords = locker, .itemId = 2});
  EXPECT_EQ(carried(2), 10);
}

TEST_F(ItemsTest, WhatIsNotCarriedCannotBeGivenAway) {
  client.enter(0);
  client.send(ItemJunkClientPacket{.item = {.id = 2, .amount = 6}});
  client.send(ItemDropClientPacket{.item = {.id = 33, .amount = 1}, .coords = {.x = 255, .y = 255}});
  client.settle();
  EXPECT_EQ(carried(2), 5);
  EXPECT_EQ(server.breaches().size(), 2u);
  server.game.breaches.clear();
}

TEST_F(ItemsTest, AQuestIsAcceptedDoneAndRewarded) {
  constexpr int sailor = 12;
  client.enter(0);
  place() = {1, 30, 18};
  const auto talk = [&] {
    return client.ask<QuestDialogServerPacket>(QuestUseClientPacket{.npcIndex = sailor, .questId = 0});
  };
  const auto offer = talk();
  EXPECT_EQ(offer.dialogEntries->size(), 5u);
  client.ask<QuestDialogServerPacket>(
      QuestAcceptClientPacket{.sessionId = offer.sessionId,
                              .dialogId = offer.dialogId,
                              .questId = offer.questId,
                              .npcIndex = sailor,
                              .replyType = DialogReply::LINK,
                              .replyTypeData = QuestAcceptClientPacket::ReplyTypeDataLink{.linkId = 1}});
  client.character().quests.at(1).count = 3;
  const auto thanks = talk();
  const auto reward =
      client.ask<RecoverReplyServerPacket>(QuestAcceptClientPacket{.sessionId = thanks.sessionId,
                                                                   .dialogId = thanks.dialogId,
                                                                   .questId = thanks.questId,
                                                                   .npcIndex = sailor,
                                                                   .replyType = DialogReply::OK});
  EXPECT_EQ(reward.experience, 633);
  EXPECT_EQ(carried(20), 1);
}

}  // namespace
}  // namespace pavrek
