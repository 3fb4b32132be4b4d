// Accounts and characters in a text file, with a line for each field. Passwords are never written: an account
// from the file takes the password of its first login, the prepared ones keep theirs.
#pragma once
#include <string>

#include "sandbox/server/game.h"

namespace pavrek::sandbox {

void saveAccounts(const Game&, const std::string& file);
// Nothing changes when there is no file. Throws FileError when it cannot be read: saving would empty it.
void loadAccounts(Game&, const std::string& file);

}  // namespace pavrek::sandbox
