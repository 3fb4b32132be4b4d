#include "client/ui/toolkit/hud_cover_layer.h"

#include <iterator>

namespace pavrek {

void HudCoverLayer::show(CoverKind kind, ActorPtr cover) {
  end(kind);
  const auto place = covers.emplace(kind, cover).first;
  addActor(std::move(cover), static_cast<int>(std::distance(covers.begin(), place)));
}

void HudCoverLayer::end(CoverKind kind) {
  const auto cover = covers.extract(kind);
  if (cover) cover.mapped()->remove();
}

}  // namespace pavrek
