// How the screens of the game follow each other.
#pragma once

namespace pavrek {

class ClientApplication;

// Says how the application makes its screens. Each is made when its skin has arrived. Until then the previous
// one stays, and once the player has entered the game, packets from the server wait.
void addScreens(ClientApplication&);

}  // namespace pavrek
