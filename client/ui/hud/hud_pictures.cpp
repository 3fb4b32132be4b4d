#include "client/ui/hud/hud_pictures.h"

#include "client/ui/toolkit/pictures.h"

namespace pavrek {

StyleRow hudPictures() {
  using enum GraphicsFile;
  return cutPictures({
      {"Hud", GAME_UI, 101},
      {"RailEnd", GAME_UI, 121},
      {"Rail", GAME_UI, 123},
      {"FrameOrnament", GAME_UI, 122},
      {"performanceButton", GAME_UI, withoutBlack(158), {331, 29, 22, 14}},
      {"questBookButton", GAME_UI, withoutBlack(158), {353, 29, 22, 14}},
      {"HudButton", GAME_UI, 125, {}, 2, 11},
      {"SocialButton", GAME_UI, 127, {0, 259, 34, 32}, 2, 2},

      {"NewsPanel", GAME_UI, 148},

      {"InventoryPanel", GAME_UI, 144},
      {"paperdollButton", GAME_UI, 127, {38, 385, 176, 20}, 2, 1},
      {"dropButton", GAME_UI, 127, {0, 15, 38, 74}, 1, 2},
      {"junkButton", GAME_UI, 127, {0, 89, 38, 74}, 1, 2},

      {"SkillsPanel", GAME_UI, 162},

      {"ChatPanel", GAME_UI, 128},

      {"StatsPanel", GAME_UI, 134},

      {"PlayersPanel", GAME_UI, 136},

      {"PartyPanel", GAME_UI, 142},

      {"SettingsPanel", GAME_UI, 147},
  });
}

}  // namespace pavrek
