#include "client/state/service_states.h"

#include <algorithm>

namespace pavrek {

namespace {

template <class Record, class Id>
const Record* find(const std::vector<Record>& records, Id Record::*id, int wanted) {
  const auto isWanted = [=](const Record& record) { return record.*id == wanted; };
  const auto found = std::ranges::find_if(records, isWanted);
  return found == records.end() ? nullptr : &*found;
}

}  // namespace

int StorageState::getAmount(int itemId) const {
  const ItemThreeAmount* item = find(items, &ItemThreeAmount::id, itemId);
  return item ? *item->amount : 0;
}

const ShopTradeItem* ShopState::findTradeItem(int itemId) const {
  return find(tradeItems, &ShopTradeItem::itemId, itemId);
}

const ShopCraftItem* ShopState::findCraftItem(int itemId) const {
  return find(craftItems, &ShopCraftItem::itemId, itemId);
}

const BoardPostListing* BoardState::findPost(int postId) const {
  return find(posts, &BoardPostListing::postId, postId);
}

}  // namespace pavrek
