#include "client/graphics/generated_pictures.h"

#include <initializer_list>
#include <utility>

namespace pavrek {
namespace {

using Points = std::initializer_list<std::pair<int, int>>;
void dot(Pixmap& picture, const Points& points, uint32_t colour) {
  for (const auto& [x, y] : points) picture.drawPixel(x, y, colour);
}

constexpr uint32_t black = 0x000000ff, clear = 0, white = 0xffffffff;

Pixmap pixel() {
  Pixmap picture(1, 1, false);
  picture.drawPixel(0, 0, white);
  return picture;
}

Pixmap textBox() {  // a frame of 21 x 21, surrounded by marks for the parts that stretch
  constexpr uint32_t brown = 0x7d5521ff;
  Pixmap picture(23, 23);
  picture.setBlending(false);
  picture.fill({2, 2, 19, 18}, 0xa58269ff);
  picture.drawRectangle({1, 1, 21, 20}, black);
  picture.drawLine(2, 2, 20, 2, brown);
  picture.drawLine(2, 2, 2, 21, brown);
  picture.drawLine(5, 0, 18, 0, black);
  picture.drawLine(5, 22, 18, 22, black);
  picture.drawLine(0, 5, 0, 17, black);
  picture.drawLine(22, 5, 22, 17, black);
  dot(picture, {{1, 1}, {21, 1}, {21, 20}, {1, 20}}, clear);
  return picture;
}

Pixmap partyBar(uint32_t filling) {
  Pixmap picture(102, 10);
  picture.setBlending(false);
  picture.fill({0, 0, 102, 10}, filling);
  picture.drawRectangle({0, 0, 102, 10}, black);
  dot(picture, {{1, 1}, {1, 8}, {100, 1}, {100, 8}}, black);
  dot(picture, {{0, 0}, {0, 1}, {1, 0}, {0, 9}, {1, 9}, {0, 8}}, clear);
  dot(picture, {{101, 0}, {100, 0}, {101, 1}, {101, 9}, {100, 9}, {101, 8}}, clear);
  return picture;
}

Pixmap chatBubble(uint32_t filling) {
  constexpr uint32_t outline = 0x101010ff;
  const Points corners = {{5, 5}, {13, 5}, {5, 17}, {13, 17}};
  Pixmap picture(19, 26);
  picture.setBlending(false);
  for (const auto& [x, y] : corners) picture.fillCircle(x, y, 4, filling);
  for (const auto& [x, y] : corners) picture.drawCircle(x, y, 5, outline);
  picture.fill({4, 1, 11, 21}, filling);
  picture.fill({1, 4, 17, 15}, filling);
  picture.fill({8, 22, 3, 3}, filling);
  picture.drawLine(7, 0, 11, 0, outline);
  picture.drawLine(0, 7, 0, 15, outline);
  picture.drawLine(18, 7, 18, 15, outline);
  picture.drawLine(8, 23, 8, 24, outline);
  picture.drawLine(10, 23, 10, 24, outline);
  dot(picture, {{9, 25}, {7, 22}, {11, 22}}, outline);
  return picture;
}

}  // namespace

std::map<std::string, Pixmap> generatedPictures() {
  return {{"PIXEL", pixel()},
          {"TEXT_BOX.9", textBox()},
          {"EMPTY_PARTY_HIT_BAR", partyBar(clear)},
          {"WHITE_PARTY_BAR", partyBar(white)},
          {"CHAT_BUBBLE", chatBubble(0xffffff9e)},
          {"PARTY_CHAT_BUBBLE", chatBubble(0xfde7c389)}};
}

}  // namespace pavrek
