// Accounts and characters in a text file, with a line for each field. Passwords are never written: an account
// from the file takes the password of its first login, the prepared ones keep theirs.
#pragma once
#include <string>

#include "sandbox/server/game.h"

namespace pavrek::sandbox {

void saveAccounts(const Game&, const std::string& file);
void loadAccounts(Game&, const std::string& file);  // nothing changes when there is none

}  // namespace pavrek::sandbox
