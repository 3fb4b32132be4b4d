#include "client/ui/toolkit/hud_cover_layer.h"

#include <iterator>

namespace pavrek {

void HudCoverLayer::show(CoverKind kind, ActorPtr cover) {
  end(kind);
  const auto place = covers_.emplace(kind, cover).first;
  addActor(std::move(cover), static_cast<int>(std::distance(covers_.begin(), place)));
}

void HudCoverLayer::end(CoverKind kind) {
  const auto cover = covers_.extract(kind);
  if (cover) cover.mapped()->remove();
}

void HudCoverLayer::layout() {
  for (const auto& [kind, cover] : covers_) cover->place(0, 0, width(), height());
}

}  // namespace pavrek
