#include "client/ui/toolkit/popup_menu.h"

#include <algorithm>

#include "framework/event.h"

namespace pavrek {

void addPopupMenu(Actor& group, const ActorPtr& menu, const Callback<Actor*(Actor& clicked)>& fill) {
  const auto clicked = [&group, menu, fill](Event& event) {
    menu->remove();
    if (event.button != 1) return;
    const Vec2 at = group.fromStage({event.stageX, event.stageY});
    Actor* hit = group.hit(at.x, at.y, true);
    const Actor* beside = hit ? fill(*hit) : nullptr;
    if (!beside) return;

    constexpr float below = 3, above = 13;  // stay free
    Vec2 place = group.fromStage(beside->toStage({beside->width(), beside->height() - menu->height()}));
    if (place.x + menu->width() > group.width()) place.x -= menu->width() + beside->width();
    place.y = std::min(std::max(place.y, below), group.height() - menu->height() - above);
    group.addActor(menu);
    menu->setPosition(place.x, place.y);
  };
  onClick(group, clicked, -1);
}

}  // namespace pavrek
