// How the screens of the game follow each other.
#pragma once
#include "client/graphics/skin_loader.h"
#include "client/ui/toolkit/ui_context.h"

namespace pavrek {

class ClientApplication;

// Says how the application makes its screens: each is made when its skin has arrived, and until then the one
// before goes on.
void addScreens(ClientApplication&);

UiContext contextFor(ClientApplication&, const ScreenSkin&);  // for the constructor of a screen

}  // namespace pavrek
