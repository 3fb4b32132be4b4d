#include "client/ui/windows/window_pictures.h"

#include "client/ui/toolkit/pictures.h"

namespace pavrek {

SkinPart windowPictures() {
  using enum GraphicsFile;
  return cutPictures({
      {"PaperdollWindow", GAME_UI, 149, {}, 1, 2},  // female, male
      {"BookWindow", GAME_UI, 169},
      {"BankWindow", GAME_UI, 153},
      {"ChestWindow", GAME_UI, 151},
      {"TradeWindow", GAME_UI, 150},
      {"PerformanceWindow", GAME_UI, 161},
      {"JukeboxWindow", GAME_UI, 160},
      {"BarberWindow", GAME_UI, 156},
      {"QuestsButton", GAME_UI, 127, {303, 242, 16, 15}},
  });
}

}  // namespace pavrek
