// Accounts, characters, guilds and the posts of the boards in a text file, with a line for each account,
// guild, post or field of a character. Passwords are never written: an account from the file takes the
// password of its first login, but the prepared ones keep theirs.
#pragma once
#include <string>

#include "sandbox/server/game.h"

namespace pavrek::sandbox {

void save(const Game&, const std::string& file);
// Nothing changes if there is no file, or if the file contains no account; it is then renamed to FILE.bad.
// Throws FileError if the file cannot be read, rather than starting a new world in its place.
void load(Game&, const std::string& file);

}  // namespace pavrek::sandbox
