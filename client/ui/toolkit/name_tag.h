// Says what somebody or something is called. Its colour tells friends, and how rare an item is.
#pragma once
#include "client/ui/toolkit/ui_context.h"
#include "framework/groups.h"
#include "framework/label.h"
#include "protocol/files/item_table.h"

namespace pavrek {

enum class NameTagKind {
  DEFAULT,
  FRIEND,
  IGNORE,
  ITEM_RARE,
  ITEM_LEGENDARY,
  ITEM_UNIQUE,
  ITEM_LORE,
  ITEM_CURSED
};
NameTagKind kindForItem(ItemSpecial);

class NameTag : public Container {  // invisible until its owner shows it
public:
  explicit NameTag(const UiContext&, NameTagKind = NameTagKind::DEFAULT);
  void setKind(NameTagKind);
  void setText(const std::string&);  // and takes the size of it

private:
  const FontPtr font_;
  const std::shared_ptr<Label> label_;
};

// Beside the target, on the right if there is room, as long as the mouse is over it.
void addTooltip(Actor& target, const ActorPtr& tooltip, float gap, float height);

}  // namespace pavrek
