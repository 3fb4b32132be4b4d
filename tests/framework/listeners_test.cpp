#include "framework/listeners.h"

#include <gtest/gtest.h>

#include <optional>
#include <string>

namespace pavrek {

struct Ear {
  char name;
  std::string* heard;
};

struct ListenersTest : testing::Test {
  std::string heard;
  Ear a{'a', &heard}, b{'b', &heard}, c{'c', &heard};
  std::optional<ListenerRegistry<Ear>> ears{std::in_place, [](Ear& ear) { *ear.heard += '+'; }};
  std::string tell() {
    heard.clear();
    ears->notifyListeners([](Ear& ear) { *ear.heard += ear.name; });
    return heard;
  }
};

TEST_F(ListenersTest, TellsEachOnceInOrder) {
  const auto first = ears->subscribe(b), second = ears->subscribe(a);
  {
    const auto again = ears->subscribe(b);
    EXPECT_EQ(heard, "++");  // b is brought up to date only once
  }
  EXPECT_EQ(tell(), "ba");
}

TEST_F(ListenersTest, SubscriptionEndsWhenDestroyedAndMayOutliveTheRegistry) {
  auto kept = ears->subscribe(a);
  { const auto passing = ears->subscribe(b); }
  EXPECT_EQ(tell(), "a");
  kept = ears->subscribe(c);  // ends the one for a
  EXPECT_EQ(tell(), "c");
  const auto moved = std::move(kept);
  EXPECT_EQ(tell(), "c");
  ears.reset();
}

TEST_F(ListenersTest, ListenersMayBeAddedAndRemovedDuringACall) {
  auto first = ears->subscribe(a), second = ears->subscribe(b);
  Subscription third;
  heard.clear();
  ears->notifyListeners([&](Ear& ear) {
    heard += ear.name;
    second = {};
    third = ears->subscribe(c);
  });
  EXPECT_EQ(heard, "a+");
  EXPECT_EQ(tell(), "ac");
}

}  // namespace pavrek
