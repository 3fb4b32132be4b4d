#include "sandbox/data/libraries.h"

#include "sandbox/data/art/buildings.h"
#include "sandbox/data/art/effects.h"
#include "sandbox/data/art/figure.h"
#include "sandbox/data/art/ground.h"
#include "sandbox/data/art/items.h"
#include "sandbox/data/art/layers.h"
#include "sandbox/data/art/npcs.h"
#include "sandbox/data/art/spell_icons.h"
#include "sandbox/data/art/things.h"
#include "sandbox/data/graphics.h"
#include "sandbox/data/interface/sheets.h"

namespace pavrek::sandbox {
namespace {

using Pictures = std::map<int, Picture>;

constexpr int firstBitmap = 101;

// Bitmaps come in groups of equal size, one for each graphic number.
int bitmapId(int graphic, int groupSize, int index = 0) {
  return firstBitmap + (graphic - 1) * groupSize + index;
}

Pictures numbered(int end, Picture (*picture)(int)) {
  Pictures all;
  for (int graphic = 1; graphic < end; graphic++) all[bitmapId(graphic, 1)] = picture(graphic);
  return all;
}

Pictures tilePictures() {
  Pictures all;
  for (int graphic = 1; graphic < tiles::Water + 16; graphic++)
    if (Picture tile = tilePicture(graphic); tile.w) all[bitmapId(graphic, 1)] = std::move(tile);
  all[firstBitmap - 1] = emptySlot();
  return all;
}

Pictures sheetPictures(const std::vector<Sheet>& sheets, Picture (*picture)(const Sheet&)) {
  Pictures all;
  for (const Sheet& sheet : sheets) all[sheet.id] = picture(sheet);
  return all;
}

// One sheet for each action: skins from top to bottom, in four blocks of frames the two views of both
// genders.
Pictures skinPictures() {
  struct Action {
    std::vector<int> frames;
    Size cell;
  };
  const std::vector<Action> actions{{{Stand}, {26, 62}},
                                    {{Walk1, Walk2, Walk3, Walk4}, {28, 62}},
                                    {{Attack1, Attack2}, {48, 60}},
                                    {{Cast}, {34, 60}},
                                    {{Seat}, {28, 54}},
                                    {{Sit}, {34, 46}},
                                    {{Shoot}, {32, 60}}};
  Pictures all;
  for (int a = 0; a < int(actions.size()); a++) {
    const auto& [frames, cell] = actions[a];
    Picture sheet(cell.w * int(frames.size()) * 4, cell.h * int(skinTones.size()));
    for (int skin = 0; skin < int(skinTones.size()); skin++) {
      int x = 0;
      for (bool male : {false, true})
        for (bool left : {false, true})
          for (int frame : frames) {
            const View v{male, left, frame};
            sheet.draw(cutLayer(body(v, skinTones[skin]), Layer::Body, v, cell), x, skin * cell.h);
            x += cell.w;
          }
    }
    all[firstBitmap + a] = sheet;
  }
  constexpr int faceWidth = 13, faceHeight = 14, moods = 11;
  Picture faces(faceWidth * moods, faceHeight * 2 * int(skinTones.size()));
  for (bool male : {false, true})
    for (int skin = 0; skin < int(skinTones.size()); skin++)
      for (int mood = 0; mood < moods; mood++) {
        const Point box = headBox({male});
        const Picture face =
            body({male}, skinTones[skin], Mood(mood)).cut(int(box.x), int(box.y), faceWidth, faceHeight);
        faces.draw(face, mood * faceWidth, (male * int(skinTones.size()) + skin) * faceHeight);
      }
  all[firstBitmap + int(actions.size())] = faces;
  return all;
}

Pictures hairPictures(bool male) {
  Pictures all;
  for (int style = 1; style <= hairStyles; style++)
    for (int colour = 0; colour < int(hairColours.size()); colour++) {
      const int graphic = (style - 1) * int(hairColours.size()) + colour + 1;
      for (bool left : {false, true})
        for (bool front : {false, true})
          all[bitmapId(graphic, 4, left * 2 + front)] =
              hair(male, left, style, hairColours[colour], front).cut(34, 7, left ? 30 : 31, 54);
    }
  return all;
}

Pictures hatPictures(bool male) {
  struct Item {
    int graphic;
    Hat hat;
    const Ramp* ramp;
  };
  constexpr int feathered = 2;
  Pictures all;
  for (const Item& item : {Item{1, Hat::Straw, &gold},
                           {feathered, Hat::FeatheredCap, &grass},
                           {7, Hat::Headband, &red},
                           {17, Hat::Hood, &purple}})
    for (bool left : {false, true}) {
      Picture t = hat(item.hat, male, left, *item.ramp).cut(34, 4, left ? 30 : 31, 57);
      if (item.graphic == feathered)  // some hats have another transparent colour than black
        for (Colour& c : t.pixels) c = c ? c : 0xFF080000;
      all[bitmapId(item.graphic, 10, left * 2)] = t;
    }
  return all;
}

struct Shown {  // the frame that a bitmap shows, and its indexes facing DOWN and LEFT
  int frame, down, left;
};
constexpr Shown walking[] = {{Stand, 0, 1}, {Walk1, 2, 6}, {Walk2, 3, 7}, {Walk3, 4, 8}, {Walk4, 5, 9}};

template <class Paint>
void addFrames(Pictures& all, int graphic, int groupSize, bool male, Layer layer,
               std::initializer_list<Shown> more, const Paint& paintIt) {
  std::vector<Shown> shown(std::begin(walking), std::end(walking));
  if (layer == Layer::OnBack) shown.resize(1);
  shown.insert(shown.end(), more);
  for (const Shown& s : shown)
    for (bool left : {false, true}) {
      const View v{male, left, s.frame};
      const bool collar =
          layer == Layer::Armor && s.frame == Stand && !left;  // the program looks for it in this size
      all[bitmapId(graphic, groupSize, left ? s.left : s.down)] =
          cutLayer(paintIt(v), layer, v, collar ? Size{34, 77} : Size{});
    }
}

Pictures shoePictures(bool male) {
  Pictures all;
  for (int graphic : {1, 2})
    addFrames(all, graphic, 40, male, Layer::Shoes, {{Attack2, 10, 11}, {Seat, 12, 13}, {Sit, 14, 15}},
              [&](View v) { return boots(v, bootLeather(graphic)); });
  return all;
}

Pictures armorPictures(bool male) {
  Pictures all;
  for (int graphic : {1, 2, 3, 4})
    addFrames(all, graphic, 50, male, Layer::Armor,
              {{Cast, 10, 11},
               {Attack1, 12, 14},
               {Attack2, 13, 15},
               {Seat, 16, 17},
               {Sit, 18, 19},
               {Shoot, 20, 21}},
              [&](View v) { return clothes(v, armour(graphic, male)); });
  return all;
}

Pictures weaponPictures(bool male) {
  using namespace weapons;
  Pictures all;
  for (int graphic : {ShortSword, Club, LongSword, Staff, Spear, Hammer, Dagger, Axe, Bow, Harp, Guitar}) {
    const auto painted = [&](View v) { return weapon(v, graphic); };
    addFrames(all, graphic, 100, male, Layer::Weapon, {{Cast, 10, 11}, {Attack1, 12, 14}, {Attack2, 13, 15}},
              painted);
    const View blow{male, false, Attack2};
    all[bitmapId(graphic, 100, 16)] =
        cutLayer(painted(blow), Layer::Weapon, blow);  // once more in front of everything
    if (graphic == Bow || graphic == Harp || graphic == Guitar)
      for (bool left : {false, true}) {
        const View v{male, left, Shoot};
        all[bitmapId(graphic, 100, 17 + left)] = cutLayer(painted(v), Layer::Weapon, v);
      }
  }
  return all;
}

Pictures shieldPictures(bool male) {
  using namespace shields;
  Pictures all;
  for (int graphic : {Round, Kite})
    addFrames(all, graphic, 50, male, Layer::Shield, {{Cast, 10, 11}, {Attack1, 12, 14}, {Attack2, 13, 15}},
              [&](View v) { return heldShield(v, graphic); });
  for (int graphic : {Wings, Quiver})
    addFrames(all, graphic, 50, male, Layer::OnBack, {{Attack2, 2, 3}},
              [&](View v) { return backShield(v, graphic); });
  return all;
}

Pictures allNpcPictures() {
  Pictures all;
  for (const NpcShape& shape : npcShapes())
    for (int k = 0; k < npcPictures; k++) all[bitmapId(shape.graphic, 40, k)] = npcPicture(shape.graphic, k);
  return all;
}

Pictures itemPictures() {
  Pictures all;
  const auto add = [&](int graphic, const Picture& onGround, const Picture& icon) {
    all[bitmapId(graphic, 2)] = onGround;
    all[bitmapId(graphic, 2, 1)] = icon;
  };
  for (int graphic = 1; graphic <= itemGraphics; graphic++)
    add(graphic, groundItem(graphic), itemIcon(graphic));
  for (int size = 0; size < goldGraphics; size++)
    add(firstGoldGraphic + size, goldPile(size), goldPile(size));
  return all;
}

Pictures effectPictures() {
  Pictures all;
  for (const Effect& effect : effects())
    for (EffectLayer layer : effect.layers)
      all[bitmapId(effect.number, 3, int(layer))] = effectStrip(effect, layer);
  return all;
}

}  // namespace

std::map<int, Picture> libraryPictures(int library) {
  const bool male = library % 2;  // the libraries of people come in pairs
  switch (library) {
    case 1: return sheetPictures(menuSheets(), menuSheet);
    case 2: return sheetPictures(gameSheets(), gameSheet);
    case 3: return tilePictures();
    case 4: return numbered(things::End, thingPicture);
    case 5: return numbered(overlays::End, overlayPicture);
    case 6: return numbered(walls::End, wallPicture);
    case 7: return numbered(roofs::End, roofPicture);
    case 8: return skinPictures();
    case 9:
    case 10: return hairPictures(male);
    case 11:
    case 12: return shoePictures(male);
    case 13:
    case 14: return armorPictures(male);
    case 15:
    case 16: return hatPictures(male);
    case 17:
    case 18: return weaponPictures(male);
    case 19:
    case 20: return shieldPictures(male);
    case 21: return allNpcPictures();
    case 22: return numbered(shadows::End, shadowPicture);
    case 23: return itemPictures();
    case 24: return effectPictures();
    case 25: return numbered(spellIcons + 1, spellIcon);
    default: return {};
  }
}

}  // namespace pavrek::sandbox
