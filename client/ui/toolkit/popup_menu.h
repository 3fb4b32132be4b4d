// A menu beside whom the player clicked with the right button.
#pragma once
#include "framework/actor.h"

namespace pavrek {

// Any click in the group closes the menu. `fill` prepares it for the actor that was clicked, and answers with
// whom it is to stand beside; none: there is no menu for that actor.
void addPopupMenu(Actor& group, const ActorPtr& menu, const Callback<Actor*(Actor& clicked)>& fill);

}  // namespace pavrek
