// Accounts, characters, guilds and the posts of the boards in a text file, with a line for each account,
// guild, post or field of a character. Passwords are never written: an account from the file takes the
// password of its first login, but the prepared ones keep theirs.
#pragma once
#include <string>

#include "sandbox/server/game.h"

namespace pavrek::sandbox {

void save(const Game&, const std::string& file);
// Changes nothing if there is no file. A file without accounts is not loaded either, but renamed to FILE.bad.
// Throws FileError if the file cannot be read, rather than starting a new world in its place.
void load(Game&, const std::string& file);

}  // namespace pavrek::sandbox
