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
      {Key::Down, walk(Direction::DOWN)},
      {Key::S, walk(Direction::DOWN)},
      {Key::Left, walk(Direction::LEFT)},
      {Key::A, walk(Direction::LEFT)},
      {Key::Up, walk(Direction::UP)},
      {Key::W, walk(Direction::UP)},
      {Key::Right, walk(Direction::RIGHT)},
      {Key::D, walk(Direction::RIGHT)},
      {Key::Space, {ATTACK}},
      {Key::LeftControl, {ATTACK}},
      {Key::RightControl, {ATTACK}},
      {Key::X, {SIT}},
      {Key::F11, {SIT}},
      {Key::R, {REFRESH}},
      {Key::F12, {REFRESH}},
      {Key::Keypad0, show(Emote::PLAYFUL)},
      {Key::KeypadPoint, show(Emote::EMBARRASSED)},
  };
  for (int i = 0; i < 9; i++) keys[Key::Keypad1 + i] = {EMOTE, static_cast<int>(Emote::HAPPY) + i};
  for (int place = 0; place < 8; place++) keys[Key::F1 + place] = keys[Key::Digit1 + place] = {SKILL, place};
  return keys;
}

const std::map<int, KeyAction>& bindings() {
  static const std::map<int, KeyAction> keys = makeBindings();
  return keys;
}

}  // namespace

bool KeyBindings::keyDown(Event& event, int key) {
  if (event.handled || !bindings().contains(key)) return false;
  if (std::ranges::find(keys, key) == keys.end()) keys.push_back(key);
  return true;
}

bool KeyBindings::keyUp(Event&, int key) { return std::erase(keys, key) > 0; }

std::vector<KeyAction> KeyBindings::held() {
  // Another actor may have got the news that the key was released.
  std::erase_if(keys, [](int key) { return !Input::get().isKeyPressed(key); });
  std::vector<KeyAction> actions;
  for (auto key = keys.rbegin(); key != keys.rend(); ++key) actions.push_back(bindings().at(*key));
  return actions;
}

}  // namespace pavrek
