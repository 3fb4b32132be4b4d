#include "framework/input.h"

#include <GLFW/glfw3.h>

#include <array>
#include <utility>

#include "framework/text.h"
#include "framework/utf8.h"

namespace pavrek {
namespace {

int fromGlfw(int key) {
  static const auto table = [] {
    std::array<uint8_t, GLFW_KEY_LAST + 1> keys = {};
    auto row = [&](int first, int last, int ours) {
      for (int k = first; k <= last; k++) keys[k] = uint8_t(ours + k - first);
    };
    row(GLFW_KEY_0, GLFW_KEY_9, Key::Digit0);
    row(GLFW_KEY_A, GLFW_KEY_Z, Key::A);
    row(GLFW_KEY_F1, GLFW_KEY_F12, Key::F1);
    row(GLFW_KEY_KP_0, GLFW_KEY_KP_9, Key::Keypad0);
    for (auto [theirs, ours] :
         std::initializer_list<std::pair<int, int>>{{GLFW_KEY_HOME, Key::Home},
                                                    {GLFW_KEY_UP, Key::Up},
                                                    {GLFW_KEY_DOWN, Key::Down},
                                                    {GLFW_KEY_LEFT, Key::Left},
                                                    {GLFW_KEY_RIGHT, Key::Right},
                                                    {GLFW_KEY_LEFT_SHIFT, Key::LeftShift},
                                                    {GLFW_KEY_RIGHT_SHIFT, Key::RightShift},
                                                    {GLFW_KEY_TAB, Key::Tab},
                                                    {GLFW_KEY_SPACE, Key::Space},
                                                    {GLFW_KEY_ENTER, Key::Enter},
                                                    {GLFW_KEY_KP_ENTER, Key::Enter},
                                                    {GLFW_KEY_BACKSPACE, Key::Backspace},
                                                    {GLFW_KEY_PAGE_UP, Key::PageUp},
                                                    {GLFW_KEY_PAGE_DOWN, Key::PageDown},
                                                    {GLFW_KEY_ESCAPE, Key::Escape},
                                                    {GLFW_KEY_DELETE, Key::Delete},
                                                    {GLFW_KEY_LEFT_SUPER, Key::LeftCommand},
                                                    {GLFW_KEY_RIGHT_SUPER, Key::RightCommand},
                                                    {GLFW_KEY_PRINT_SCREEN, Key::PrintScreen},
                                                    {GLFW_KEY_END, Key::End},
                                                    {GLFW_KEY_LEFT_CONTROL, Key::LeftControl},
                                                    {GLFW_KEY_RIGHT_CONTROL, Key::RightControl},
                                                    {GLFW_KEY_KP_DECIMAL, Key::KeypadPoint}})
      keys[theirs] = uint8_t(ours);
    return keys;
  }();
  return key >= 0 && key <= GLFW_KEY_LAST ? table[key] : 0;
}

// Pixels for each unit in which the window system counts: more than one on high-density displays. Kept,
// because asking at every move of a fast mouse would take a good part of the frame.
Vec2 density = {1, 1};

void measureDensity(GLFWwindow* window) {
  int width = 0, height = 0, pixelsX = 0, pixelsY = 0;
  glfwGetWindowSize(window, &width, &height);
  glfwGetFramebufferSize(window, &pixelsX, &pixelsY);
  if (width > 0 && height > 0) density = {float(pixelsX) / float(width), float(pixelsY) / float(height)};
}

char characterOf(int key) {  // of the keys for which window systems report none
  switch (key) {
    case Key::Enter: return 10;
    case Key::Backspace: return 8;
    case Key::Tab: return 9;
    case Key::Delete: return 127;
    default: return 0;
  }
}

}  // namespace

Input& Input::get() {
  static Input input;
  return input;
}

void Input::attach(GLFWwindow* to) {
  window = to;
  processor = nullptr;
  events.clear();
  keys.reset();
  buttons.reset();
  position = {};
  if (!to) return;
  glfwSetKeyCallback(to, [](GLFWwindow*, int key, int, int action, int) {
    if (action == GLFW_PRESS) get().pressKey(fromGlfw(key));
    if (action == GLFW_REPEAT) get().repeatKey(fromGlfw(key));
    if (action == GLFW_RELEASE) get().releaseKey(fromGlfw(key));
  });
  glfwSetCharCallback(to, [](GLFWwindow*, unsigned character) { get().type(character); });
  glfwSetMouseButtonCallback(to, [](GLFWwindow*, int button, int action, int) {
    if (action == GLFW_PRESS) get().pressButton(button);
    if (action == GLFW_RELEASE) get().releaseButton(button);
  });
  glfwSetScrollCallback(to, [](GLFWwindow*, double x, double y) { get().wheel(float(x), float(-y)); });
  glfwSetWindowFocusCallback(to, [](GLFWwindow*, int focused) {
    if (!focused) get().releaseAll();
  });
  measureDensity(to);
  glfwSetFramebufferSizeCallback(to, [](GLFWwindow* w, int, int) { measureDensity(w); });
  glfwSetCursorPosCallback(to, [](GLFWwindow*, double x, double y) {
    get().moveMouse(float(x) * density.x, float(y) * density.y);
  });
}

void Input::setProcessor(InputProcessor* p) { processor = p; }
bool Input::isKeyPressed(int key) const { return key > 0 && key < int(keys.size()) && keys[key]; }
Vec2 Input::mouse() const { return position; }

void Input::moveMouse(float x, float y) {
  events.push_back([this, x, y] {
    position = {x, y};
    if (!processor) return;
    if (buttons.any())
      processor->touchDragged(x, y, 0);
    else
      processor->mouseMoved(x, y);
  });
}

void Input::pressButton(int button) {
  events.push_back([this, button] {
    if (size_t(button) >= buttons.size()) return;
    buttons.set(button);
    if (processor) processor->touchDown(position.x, position.y, 0, button);
  });
}

void Input::releaseButton(int button) {
  events.push_back([this, button] {
    if (size_t(button) >= buttons.size() || !buttons[button]) return;
    buttons.reset(button);
    if (processor) processor->touchUp(position.x, position.y, 0, button);
  });
}

void Input::wheel(float amountX, float amountY) {
  events.push_back([this, amountX, amountY] {
    if (processor) processor->scrolled(amountX, amountY);
  });
}

void Input::pressKey(int key) {
  events.push_back([this, key] {
    keys.set(uint8_t(key));
    if (processor) processor->keyDown(key);
  });
  if (char c = characterOf(key)) type(char32_t(c));
}

void Input::repeatKey(int key) {
  events.push_back([this, key] {
    if (processor) processor->keyRepeat(key);
  });
  if (char c = characterOf(key)) type(char32_t(c));
}

void Input::releaseKey(int key) {
  events.push_back([this, key] {
    if (!keys[uint8_t(key)]) return;
    keys.reset(uint8_t(key));
    if (processor) processor->keyUp(key);
  });
}

void Input::type(char32_t character) {
  if (const auto c = fromUnicode(character))
    events.push_back([this, c = *c] {
      if (processor) processor->keyTyped(c);
    });
}

void Input::releaseAll() {
  for (int key = 0; key < int(keys.size()); key++) releaseKey(key);
  for (int button = 0; button < int(buttons.size()); button++) releaseButton(button);
}

void Input::deliver() {
  // What an event causes to be collected waits for the next time.
  for (const auto& event : std::exchange(events, {})) guard("input", event);
}

// A hidden window is a test's: tests that run side by side must not see each other's texts.
static bool usesSystemClipboard(GLFWwindow* window) {
  return window && glfwGetWindowAttrib(window, GLFW_VISIBLE);
}

std::string Input::clipboard() const {
  if (!usesSystemClipboard(window)) return ownClipboard;
  const char* text = glfwGetClipboardString(window);
  return text ? fromUtf8(text) : "";
}

void Input::setClipboard(const std::string& text) {
  if (usesSystemClipboard(window))
    glfwSetClipboardString(window, toUtf8(text).c_str());
  else
    ownClipboard = text;
}

}  // namespace pavrek
