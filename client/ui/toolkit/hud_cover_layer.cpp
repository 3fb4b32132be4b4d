#include "client/ui/toolkit/hud_cover_layer.h"

#include <iterator>

namespace pavrek {

void HudCoverLayer::show(CoverKind kind, ActorPtr cover) {
  end(kind);
  cover->modal = true;
  const auto place = covers_.emplace(kind, std::move(cover)).first;
  addActor(place->second, static_cast<int>(std::distance(covers_.begin(), place)));
  place->second->takeKeyboardFocus();  // no key reaches what is not seen
}

void HudCoverLayer::end(CoverKind kind) {
  const auto cover = covers_.extract(kind);
  if (cover) cover.mapped()->remove();
}

void HudCoverLayer::layout() {
  for (const auto& [kind, cover] : covers_) cover->place(0, 0, width(), height());
}

}  // namespace pavrek
