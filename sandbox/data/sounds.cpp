#include "sandbox/data/sounds.h"

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace pavrek::sandbox {

const std::vector<SoundEffect>& soundEffects() {
  using enum SoundEffect::Kind;
  static const std::vector<SoundEffect> all{
      {1, "INTRO", Chord, 1.5, 262},
      {2, "BUTTON_CLICK", Tick, .05, 900},
      {3, "DIALOG_CLOSE", Tick, .08, 600},
      {4, "TEXT_FIELD_FOCUS", Tick, .04, 1300},
      {5, "SYSTEM", Bell, .4, 880},
      {6, "RELOAD", Up, .2, 500},
      {7, "SHUTDOWN", Down, .6, 440},
      {8, "CAMERA_SHUTTER", Hiss, .15, 3000},
      {9, "PRIVATE_MESSAGE", Bell, .25, 1320},
      {10, "SWING_PUNCH", Hiss, .15, 900},
      {11, "__UNKNOWN_MAGIC", Up, .4, 700},
      {12, "__UNKNOWN_PING", Bell, .2, 1760},
      {13, "SCROLL_TELEPORT", Up, .8, 300},
      {14, "ANNOUNCEMENT_MESSAGE", Chord, .6, 523},
      {15, "ATTACK", Thud, .15, 220},
      {16, "PARTY_KICKED", Down, .3, 600},
      {17, "PARTY_JOINED", Up, .3, 600},
      {18, "PARTY_MESSAGE", Bell, .2, 990},
      {19, "PARTY_LEAVE", Down, .3, 500},
      {20, "DRAG_START", Tick, .05, 700},
      {21, "DRAG_STOP", Tick, .06, 450},
      {22, "EARTHQUAKE", Thud, 1.5, 45},
      {23, "DOOR_CLOSE", Thud, .25, 130},
      {24, "DOOR_OPEN", Hiss, .3, 500},
      {25, "CHEST_LOCKED", Tick, .2, 300},
      {26, "TRANSACTION", Bell, .3, 1568},
      {27, "CRAFT", Thud, .4, 300},
      {28, "FROZEN", Down, .2, 1400},
      {29, "GUILD_MESSAGE", Bell, .2, 784},
      {30, "WEAPON_SLASH", Hiss, .2, 2200},
      {31, "EFFECT_FIRE", Hiss, .7, 700},
      {32, "EFFECT_WARP", Up, .7, 400},
      {33, "GHOST_WALK", Hiss, .3, 1500},
      {34, "EFFECT_TERROR", Down, .7, 260},
      {35, "EFFECT_CELEBRATION", Chord, .8, 659},
      {36, "EFFECT_SPARKLES", Bell, .6, 2093},
      {37, "EFFECT_LOVE", Chord, .7, 440},
      {38, "BOW", Hiss, .15, 1600},
      {39, "LEVEL_UP", Chord, 1, 523},
      {40, "DEATH", Down, .8, 330},
      {41, "JUMP", Up, .15, 350},
      {42, "EFFECT_WATER", Hiss, .6, 1100},
      {43, "EFFECT_HEAL", Up, .6, 660},
      {44, "HARP_1", Bell, .5, 523},
      {45, "HARP_2", Bell, .5, 659},
      {46, "HARP_3", Bell, .5, 784},
      {47, "GUITAR_1", Bell, .4, 196},
      {48, "GUITAR_2", Bell, .4, 247},
      {49, "GUITAR_3", Bell, .4, 294},
      {50, "EFFECT_THUNDER", Thud, .9, 60},
      {51, "ARENA_TIMER", Bell, .3, 1047},
      {52, "ARENA_VICTORY", Chord, 1.2, 587},
      {53, "GUN", Thud, .2, 400},
      {54, "EFFECT_ULTIMA_BLAST", Thud, 1, 80},
      {55, "EFFECT_SHIELD", Up, .5, 900},
      {56, "EFFECT_FIRE_RING", Hiss, .7, 900},
      {57, "EFFECT_ICE_BLAST", Hiss, .6, 4000},
      {58, "EFFECT_ENERGY_BALL", Up, .6, 200},
      {59, "EFFECT_TORNADO", Hiss, .9, 600},
      {60, "EFFECT_BOULDERS", Thud, .9, 90},
      {61, "EFFECT_SHELL", Bell, .6, 587},
      {62, "EFFECT_HEAVEN", Chord, .9, 784},
      {63, "EFFECT_ICE_BALL", Hiss, .5, 3500},
      {64, "AMBIENT_WATERFALL", Water, 2, 1200},
      {65, "AMBIENT_FACTORY", Hum, 2, 55},
      {66, "EFFECT_HIDE", Down, .5, 900},
      {67, "AMBIENT_LAVA", Water, 2, 250},
      {68, "ADMIN_REPORT", Bell, .5, 698},
      {69, "AMBIENT_OCEAN", Water, 3, 600},
      {70, "POISON", Down, .4, 300},
      {71, "VORTEX", Down, .8, 700},
      {72, "SPIKES", Tick, .3, 2000},
      {73, "NO_AMMO", Tick, .1, 250},
      {74, "PK_ZONE", Down, .7, 196},
      {75, "AMBIENT_GHOST", Hum, 3, 220},
      {76, "EFFECT_DARKNESS", Down, .7, 150},
      {77, "EFFECT_TENTACLES", Thud, .7, 150},
      {78, "EFFECT_WHIRL", Hiss, .7, 1300},
      {79, "EFFECT_WIND_GUST", Hiss, .6, 800},
      {80, "EFFECT_FIRE_BLAST", Hiss, .6, 500},
      {81, "AMBIENT_BUBBLES", Hum, 2, 440},
  };
  return all;
}

namespace {

constexpr int rate = 22050;
constexpr double fullTurn = 2 * 3.14159265358979;

std::string wav(const std::vector<double>& samples) {
  const auto number = [](std::uint32_t value, int bytes) {
    std::string s;
    for (; bytes--; value >>= 8) s += char(value);
    return s;
  };
  std::string data;
  for (double sample : samples)
    data += number(std::uint16_t(std::lround(std::clamp(sample, -1., 1.) * 32000)), 2);
  const std::string format =
      number(1, 2) + number(1, 2) + number(rate, 4) + number(2 * rate, 4) + number(2, 2) + number(16, 2);
  const std::string chunks = "WAVEfmt " + number(std::uint32_t(format.size()), 4) + format + "data" +
                             number(std::uint32_t(data.size()), 4) + data;
  return "RIFF" + number(std::uint32_t(chunks.size()), 4) + chunks;
}

struct WhiteNoise {
  std::uint32_t state;
  double next() {
    state = state * 1664525u + 1013904223u;
    return state / 2147483648. - 1;
  }
};

// Folds the end into the beginning, so that a loop has no gap.
void closeLoop(std::vector<double>& samples) {
  constexpr int overlap = 2000;
  const std::size_t rest = samples.size() - overlap;
  for (int i = 0; i < overlap; i++) {
    const double k = double(i) / overlap;
    samples[i] = samples[i] * k + samples[rest + i] * (1 - k);
  }
  samples.resize(rest);
}

}  // namespace

std::string soundFile(const SoundEffect& e) {
  using enum SoundEffect::Kind;
  const int length = int(e.seconds * rate);
  const double smoothing = 1 - std::exp(-fullTurn * e.pitch / rate);
  const auto sine = [](double pitch, double t) { return std::sin(fullTurn * pitch * t); };
  std::vector<double> samples(length);
  WhiteNoise noise{std::uint32_t(e.number) * 7919u + 1};
  double low = 0, phase = 0;
  for (int i = 0; i < length; i++) {
    const double t = double(i) / rate, done = double(i) / length, white = noise.next();
    low += (white - low) * smoothing;
    double x = 0;
    switch (e.kind) {
      case Tick: x = .5 * sine(e.pitch, t) * std::exp(-40 * t) + .2 * white * std::exp(-90 * t); break;
      case Bell:
        x = (.4 * sine(e.pitch, t) + .15 * sine(2 * e.pitch, t)) * std::exp(-7 * t / e.seconds);
        break;
      case Up:
      case Down:
        phase += fullTurn * e.pitch * std::pow(2, (e.kind == Up ? 1.5 : -1.5) * done) / rate;
        x = .35 * std::sin(phase) * (1 - done);
        break;
      case Hiss: x = .9 * low * std::sin(fullTurn / 2 * std::sqrt(done)); break;
      case Thud:
        x = 1.6 * low * std::exp(-5 * done) + .4 * sine(e.pitch, t * (1 - .4 * done)) * std::exp(-6 * done);
        break;
      case Chord:
        for (double interval : {1., 1.25, 1.5})
          x += .2 * sine(e.pitch * interval, std::max(0., t - (interval - 1) * .3)) * std::exp(-3 * done);
        break;
      case Water: x = .6 * low; break;
      case Hum: {
        const double whole = std::round(e.pitch * e.seconds) / e.seconds;  // it ends where it began
        x = .15 * sine(whole, t) * (1 + .6 * sine(std::round(3 * e.seconds) / e.seconds, t));
        break;
      }
    }
    const bool loop = e.kind == Water || e.kind == Hum;
    samples[i] = loop ? x : x * std::min({1., i / 60., (length - i) / 200.});
  }
  if (e.kind == Water) closeLoop(samples);
  return wav(samples);
}

namespace {

constexpr int noteLength = rate * 4 / 5;

double pitchOf(int number) { return 130.81 * std::pow(2, (number - 1) / 12.); }
double noteEnd(int i) { return std::min(1., (noteLength - i) / 800.); }

}  // namespace

std::string harpNote(int number) {
  const double pitch = fullTurn * pitchOf(number);
  std::vector<double> samples(noteLength);
  for (int i = 0; i < noteLength; i++) {
    const double t = double(i) / rate;
    samples[i] = .45 * (std::sin(pitch * t) + .3 * std::sin(2 * pitch * t)) * std::exp(-4 * t) *
                 std::min(1., i / 40.) * noteEnd(i);
  }
  return wav(samples);
}

std::string guitarNote(int number) {  // a plucked string: noise that goes round and loses its edges
  std::vector<double> string(int(rate / pitchOf(number) + .5)), samples(noteLength);
  WhiteNoise noise{std::uint32_t(number)};
  for (double& x : string) x = noise.next();
  for (int i = 0; i < noteLength; i++) {
    double& x = string[i % string.size()];
    samples[i] = .6 * x * noteEnd(i);
    x = .498 * (x + string[(i + 1) % string.size()]);
  }
  return wav(samples);
}

}  // namespace pavrek::sandbox
