// Draws everything of the stand-in data for the eye: data_gallery FOLDER.
#include <algorithm>
#include <iostream>
#include <map>

#include "framework/files.h"
#include "sandbox/data/art/figure.h"
#include "sandbox/data/art/program_icon.h"
#include "sandbox/data/art/view.h"
#include "sandbox/data/libraries.h"

using namespace pavrek;
using namespace pavrek::sandbox;

namespace {

constexpr Colour meadow = 0xFF46662E;

// Pictures one after the other, as they fit.
class ContactSheet {
public:
  void add(const Picture& p) {
    if (x && x + p.w > sheet.w) {
      x = 0;
      y += row + gap;
      row = 0;
    }
    if (y + p.h > sheet.h) sheet.h = y + p.h;
    sheet.pixels.resize(std::size_t(sheet.w) * sheet.h, meadow);
    sheet.draw(p, x, y);
    x += p.w + gap;
    row = std::max(row, p.h);
  }
  void save(const File& file, int scale) const { file.writeAll(pngFile(sheet.enlarged(scale))); }

private:
  static constexpr int gap = 4;
  Picture sheet{1000, 1, meadow};
  int x = 0, y = 0, row = 0;
};

void drawLibraries(const std::filesystem::path& folder) {
  for (int number = 1; number <= libraries; number++) {
    ContactSheet sheet;
    int drawn = 0;
    for (const auto& [id, picture] : libraryPictures(number))
      if (picture.w > 1 && ++drawn <= 400) sheet.add(picture);
    sheet.save(File(folder / ("library_" + std::to_string(number) + ".png")), number < 3 ? 1 : 2);
  }
}

void drawMaps(const std::filesystem::path& folder) {
  const std::map<int, MapPlace> entrances{
      {1, arrival}, {2, {2, 2, 28}}, {3, {3, 4, 4}}, {4, {4, 3, 9}}, {5, {5, 6, 10}}};
  for (const MapPlan& plan : mapPlans()) {
    const MapPlace at = entrances.at(plan.id);
    std::vector<Visitor> visitors = residents(plan);
    visitors.push_back(
        {figure({.male = true, .clothes = armour(1, true)}, false, Stand), cellGround, at.x, at.y});
    const std::string name = "map_" + std::to_string(plan.id);
    File(folder / (name + ".png")).writeAll(pngFile(mapView(plan, at.x, at.y, 618, 298, visitors)));
    const int size = plan.width + plan.height;
    const Picture whole =
        mapView(plan, plan.width / 2., plan.height / 2., size * 32, size * 16 + 160, visitors);
    File(folder / (name + "_whole.png")).writeAll(pngFile(whole));
  }
}

void drawPeople(const std::filesystem::path& folder) {
  const Person people[] = {
      {.hairStyle = 2, .clothes = armour(1, false), .weapon = weapons::ShortSword, .shield = shields::Round},
      {.male = true,
       .skin = 2,
       .hairStyle = 1,
       .clothes = armour(3, true),
       .weapon = weapons::Bow,
       .shield = shields::Quiver},
      {.male = true,
       .skin = 3,
       .hairStyle = 6,
       .clothes = armour(2, true),
       .weapon = weapons::Staff,
       .shield = shields::Wings}};
  ContactSheet sheet;
  for (const Person& person : people)
    for (bool left : {false, true})
      for (int frame = 0; frame < FrameCount; frame++)
        sheet.add(figure(person, left, frame).cut(6, 0, 86, cellHeight));
  sheet.save(File(folder / "people.png"), 2);
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 2) {
    std::cerr << "Usage: data_gallery FOLDER\n";
    return 2;
  }
  const std::filesystem::path folder = arguments[1];
  drawLibraries(folder);
  drawMaps(folder);
  drawPeople(folder);
  File(folder / "icon.png").writeAll(pngFile(programIcon()));
}
