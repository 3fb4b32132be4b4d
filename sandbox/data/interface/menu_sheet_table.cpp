// The sheets of the screens before the game.
#include "sandbox/data/interface/sheets.h"

// clang-format off
namespace pavrek::sandbox {

using enum SheetBase;
using enum PartKind;

const std::vector<Sheet>& menuSheets() {
  static const std::vector<Sheet> sheets{
    {102, Window, 290, 160, "login box", {
        {Caption, 24, 35, 0, 0, "Account name"},
        {Caption, 24, 71, 0, 0, "Password"},
        {Place, 136, 32, 141, 21, "field: text field with its own white background"},
        {Place, 136, 68, 141, 21, "field: text field with its own white background"},
        {Place, 94, 105, 91, 29, "button"},
        {Place, 186, 105, 91, 29, "button"},
    }},
    {111, Window, 284, 126, "character slot", {
        {Dark, 30, 10, 100, 105, "figure; level at the bottom left, staff sign at the bottom right"},
        {Place, 165, 31, 91, 15, "name"},
        {Place, 165, 57, 91, 29, "button"},
        {Place, 165, 86, 91, 29, "button"},
    }},
    {112, Empty, 124, 92, "captions of the account form", {
        {Cut, 0, 0, 110, 13, "Account name"},
        {Cut, 0, 14, 61, 13, "Password"},
        {Cut, 0, 28, 124, 15, "Repeat the password"},
        {Cut, 0, 44, 124, 16, "Real name"},
        {Cut, 0, 59, 124, 16, "Home town"},
        {Cut, 0, 75, 70, 14, "E-mail"},
    }},
    {113, Buttons, 360, 160, "main menu: Create account, Play, Credits, Exit", {}, 4},
    {114, Buttons, 240, 160, "login menu: Create, Cancel, Connect, Password", {}, 4},
    {115, Buttons, 182, 290, "Connect, Cancel, Log in, Delete, OK, Back, Add, Next, History, Progress", {}, 10},
    {118, Window, 290, 164, "menu message box and wait box", {
        {Place, 18, 16, 36, 36, "picture: a scroll with a red seal"},
        {Place, 63, 25, 209, 15, "title"},
        {Place, 23, 60, 244, 55, "message; in the wait box a line at y 65 and the bar 119 at (14, 92)"},
        {Place, 88, 120, 91, 29, "button"},
        {Place, 181, 120, 91, 29, "button"},
    }},
    {119, Inset, 262, 20, "frame of the wait bar; the program fills it up to 2 pixels from the rim", {}},
    {120, Window, 300, 250, "new character", {
        {Caption, 26, 18, 0, 0, "New character"},
        {Caption, 26, 46, 0, 0, "Name"},
        {Caption, 26, 91, 0, 0, "Gender"},
        {Caption, 26, 118, 0, 0, "Hair style"},
        {Caption, 26, 145, 0, 0, "Hair colour"},
        {Caption, 26, 172, 0, 0, "Skin"},
        {Dark, 25, 62, 130, 19, "name"},
        {Dark, 110, 89, 23, 19, "picture of the value"},
        {Place, 134, 89, 21, 19, "button"},
        {Dark, 110, 116, 23, 19, "picture of the value"},
        {Place, 134, 116, 21, 19, "button"},
        {Dark, 110, 143, 23, 19, "picture of the value"},
        {Place, 134, 143, 21, 19, "button"},
        {Dark, 110, 170, 23, 19, "picture of the value"},
        {Place, 134, 170, 21, 19, "button"},
        {Dark, 177, 65, 98, 122, "figure"},
        {Place, 97, 205, 91, 29, "button"},
        {Place, 190, 205, 91, 29, "button"},
    }},
    {121, Window, 362, 240, "change password", {
        {Caption, 24, 24, 0, 0, "Change the password"},
        {Caption, 24, 62, 0, 0, "Account name"},
        {Caption, 24, 92, 0, 0, "Old password"},
        {Caption, 24, 122, 0, 0, "New password"},
        {Caption, 24, 152, 0, 0, "New password again"},
        {Dark, 206, 60, 131, 19},
        {Dark, 206, 90, 131, 19},
        {Dark, 206, 120, 131, 19},
        {Dark, 206, 150, 131, 19},
        {Place, 157, 195, 91, 29, "button"},
        {Place, 250, 195, 91, 29, "button"},
    }},
    {122, Empty, 460, 57, "values of the character form", {
        {Cut, 0, 0, 230, 19, "hair colours BROWN GREEN PINK RED YELLOW BLUE PURPLE LUNA WHITE BLACK: a lock of hair", 10, 1},
        {Cut, 0, 19, 460, 19, "hair styles 1 to 20: the head from behind and before, half size", 20, 1},
        {Cut, 0, 38, 46, 19, "female, male", 2, 1},
        {Cut, 46, 38, 92, 19, "skins 0 to 3: a face", 4, 1},
        {Cut, 184, 38, 21, 19, "step arrow"},
        {Cut, 205, 38, 21, 19, "step arrow, lit"},
        {Cut, 233, 39, 17, 16, "staff sign: gold star"},
        {Cut, 252, 39, 17, 16, "spy sign: an eye"},
    }},
    {123, Window, 290, 160, "message box", {
        {Place, 20, 13, 254, 15, "title"},
        {Place, 20, 40, 254, 78, "message"},
        {Place, 90, 118, 91, 29, "button"},
        {Place, 183, 118, 91, 29, "button"},
    }},
    {125, Window, 290, 220, "large message box", {
        {Place, 20, 13, 254, 15, "title"},
        {Place, 20, 40, 254, 138, "message"},
        {Place, 90, 178, 91, 29, "button"},
        {Place, 183, 178, 91, 29, "button"},
    }},
    {130, Scene, 640, 480, "title background 1", {}},
    {131, Scene, 640, 480, "title background 2", {}},
    {132, Scene, 640, 480, "title background 3", {}},
    {133, Scene, 640, 480, "title background 4", {}},
    {134, Scene, 640, 480, "title background 5", {}},
    {135, Scene, 640, 480, "title background 6", {}},
    {136, Scene, 640, 480, "title background 7", {}},
    {137, Scene, 640, 480, "title background 8", {}},
    {140, Window, 320, 320, "text to read before an account is made", {
        {Caption, 23, 28, 0, 0, "Before you begin"},
        {Dark, 23, 65, 256, 201, "text"},
        {Dark, 280, 65, 16, 201, "scroll bar"},
        {Place, 114, 276, 91, 29, "button"},
    }},
    {141, Scene, 400, 440, "main menu picture 1", {}},
    {142, Scene, 400, 440, "main menu picture 2", {}},
    {143, Scene, 400, 440, "main menu picture 3", {}},
    {144, Scene, 400, 440, "main menu picture 4", {}},
    {161, Scene, 300, 420, "page picture 1", {}},
    {162, Scene, 300, 420, "page picture 2", {}},
    {163, Scene, 300, 420, "page picture 3", {}},
    {164, Scene, 300, 420, "page picture 4", {}},
    {165, Scene, 300, 420, "page picture 5", {}},
    {166, Scene, 300, 420, "page picture 6", {}},
    {167, Scene, 300, 420, "page picture 7", {}},
    {168, Scene, 300, 420, "page picture 8", {}},
  };
  return sheets;
}

}  // namespace pavrek::sandbox
