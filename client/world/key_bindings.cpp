#include "client/world/key_bindings.h"

#include <algorithm>
#include <map>

#include "framework/input.h"
#include "protocol/packets/records.h"

namespace pavrek {

namespace {

std::map<int, KeyAction> makeBindings() {
  using enum KeyAction::Kind;
  const auto walk = [](Direction direction) { return KeyAction{WALK, static_cast<int>(direction)}; };
  const auto show = [](Emote emote) { return KeyAction{EMOTE, static_cast<int>(emote)}; };
  std::map<int, KeyAction> keys = {
      {Key::DOWN, walk(Direction::DOWN)},
      {Key::S, walk(Direction::DOWN)},
      {Key::LEFT, walk(Direction::LEFT)},
      {Key::A, walk(Direction::LEFT)},
      {Key::UP, walk(Direction::UP)},
      {Key::W, walk(Direction::UP)},
      {Key::RIGHT, walk(Direction::RIGHT)},
      {Key::D, walk(Direction::RIGHT)},
      {Key::SPACE, {ATTACK}},
      {Key::LEFT_CONTROL, {ATTACK}},
      {Key::RIGHT_CONTROL, {ATTACK}},
      {Key::X, {SIT}},
      {Key::F11, {SIT}},
      {Key::R, {REFRESH}},
      {Key::F12, {REFRESH}},
      {Key::KEYPAD0, show(Emote::PLAYFUL)},
      {Key::KEYPAD_POINT, show(Emote::EMBARRASSED)},
  };
  for (int i = 0; i < 9; i++) keys[Key::KEYPAD1 + i] = {EMOTE, static_cast<int>(Emote::HAPPY) + i};
  for (int place = 0; place < 8; place++) keys[Key::F1 + place] = keys[Key::DIGIT1 + place] = {SKILL, place};
  return keys;
}

const std::map<int, KeyAction>& bindings() {
  static const std::map<int, KeyAction> keys = makeBindings();
  return keys;
}

}  // namespace

bool KeyBindings::keyDown(Event& event, int key) {
  if (event.handled || !bindings().contains(key)) return false;
  if (std::ranges::find(keys_, key) == keys_.end()) keys_.push_back(key);
  return true;
}

bool KeyBindings::keyUp(Event&, int key) { return std::erase(keys_, key) > 0; }

std::vector<KeyAction> KeyBindings::held() {
  // Another actor may have got the news that the key was released.
  std::erase_if(keys_, [](int key) { return !Input::get().isKeyPressed(key); });
  std::vector<KeyAction> actions;
  for (auto key = keys_.rbegin(); key != keys_.rend(); ++key) actions.push_back(bindings().at(*key));
  return actions;
}

}  // namespace pavrek
