// What the player arranged on this machine: friends and ignored players, and the places of items and spells.
#pragma once

namespace pavrek {

class ClientSession;

void loadPlayerFiles(ClientSession&);  // after the server has told what the character has
void savePlayerFiles(const ClientSession&);

}  // namespace pavrek
