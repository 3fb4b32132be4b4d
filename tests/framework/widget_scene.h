// A scene with a keyboard and a clipboard, and a font whose letters are all 5 wide.
#pragma once

#include <string>
#include <vector>

#include "framework/font.h"
#include "framework/input.h"
#include "framework/text.h"
#include "tests/framework/scene.h"

namespace pavrek {

inline FontPtr fontOfFives() {
  std::vector<Glyph> letters;
  for (char c = ' '; c < 127; ++c) letters.push_back({c, {}, 5});
  return pictureFont({}, letters, 15, 8);
}

struct WidgetScene : Scene {
  Input& input = Input::get();
  FontPtr font = fontOfFives();

  WidgetScene() {
    input.attach(nullptr);
    input.setProcessor(&stage);
  }
  ~WidgetScene() { input.attach(nullptr); }

  template <class T> std::shared_ptr<T> show(std::shared_ptr<T> actor, float x, float y, float w, float h) {
    stage.root()->addActor(actor);
    actor->setBounds(x, y, w, h);
    actor->validate();
    return actor;
  }
  void pressKey(int code, std::vector<int> held = {}) {
    for (int other : held) input.pressKey(other);
    input.pressKey(code);
    input.releaseKey(code);
    for (int other : held) input.releaseKey(other);
    input.deliver();
  }
  void type(const std::string& text) {
    for (char c : text) input.type(toUnicode(c));
    input.deliver();
  }
};

}  // namespace pavrek
