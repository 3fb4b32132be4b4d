// What other programs write, for the clipboard, the window's title and the names of files.
#pragma once

#include <string>
#include <string_view>

namespace pavrek {

std::string toUtf8(std::string_view text);    // from windows-1252
std::string fromUtf8(std::string_view text);  // what has no byte there is dropped, damaged bytes too

}  // namespace pavrek
