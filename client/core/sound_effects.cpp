#include "client/core/sound_effects.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "client/core/data_files.h"
#include "client/core/text_util.h"

namespace pavrek {

namespace {

std::string fileOf(SoundEffect effect) {
  return TextUtil::format("sfx/sfx%03d.wav", static_cast<int>(effect));
}

}  // namespace

std::optional<Instrument> instrumentOf(int id) {
  const auto instrument = static_cast<Instrument>(id);
  if (instrument == Instrument::HARP || instrument == Instrument::GUITAR) return instrument;
  return {};
}

SoundEffectPlayer::SoundEffectPlayer(Audio& audio, AssetWorker& worker, const DataFileResolver& files)
    : audio(audio), sounds(worker, [&audio, &files](const std::string& file) {
        return [&audio, pcm = decodeAudio(files.resolve(file).readAll())] { return audio.makeSound(pcm); };
      }) {}

void SoundEffectPlayer::play(SoundEffect effect) {
  if (effect > SoundEffect::NONE) play(fileOf(effect));
}

void SoundEffectPlayer::playNote(Instrument instrument, int note) {
  const char* pattern = instrument == Instrument::HARP ? "sfx/har%03d.wav" : "sfx/gui%03d.wav";
  if (note > 0) play(TextUtil::format(pattern, note));
}

void SoundEffectPlayer::play(const std::string& file) {
  if (!isAudible()) return;
  Requests& requests = effects[file];
  if (const Sound* sound = requests.empty() ? nullptr : requests.back().get()) {
    audio.play(*sound, 1);
    return;
  }
  requests.push_back(sounds.request(file, [this](const Sound& sound) {
    if (isAudible()) audio.play(sound, 1);
  }));
}

void SoundEffectPlayer::updateListener(float x, float y) {
  listener = {x, y};
  refresh();
}
void SoundEffectPlayer::setEnabled(bool on) {
  enabled = on;
  refresh();
}
void SoundEffectPlayer::pause() {
  paused = true;
  refresh();
}
void SoundEffectPlayer::resume() {
  paused = false;
  refresh();
}

void SoundEffectPlayer::refresh() {
  for (PositionalSound* sound : positionalSounds) sound->refresh();
}

PositionalSound::PositionalSound(SoundEffectPlayer& player, SoundEffect effect, float range)
    : player(player), range(range) {
  player.positionalSounds.push_back(this);
  if (effect <= SoundEffect::NONE) return;
  sound = player.sounds.request(fileOf(effect), [this](Sound&) {
    if (instance < 0) start();  // it may have been there before we were told
  });
}

PositionalSound::~PositionalSound() {
  std::erase(player.positionalSounds, this);
  player.audio.stop(instance);
}

void PositionalSound::addPosition(float x, float y) {
  positions.push_back({x, y});
  refresh();
}
void PositionalSound::clearPositions() {
  positions.clear();
  refresh();
}

void PositionalSound::play() {
  wish = player.isAudible() ? Wish::Once : Wish::Nothing;
  start();
}
void PositionalSound::loop() {
  wish = Wish::Loop;
  start();
}

float PositionalSound::volume() const {
  if (positions.empty() || range <= 0) return 1;
  float nearest = std::numeric_limits<float>::max();
  for (const auto [x, y] : positions) {
    nearest = std::min(nearest, std::abs(x - player.listener.x) + std::abs(y - player.listener.y));
  }
  return std::max(0.0F, (range - nearest) / range);
}

void PositionalSound::start() {
  if (wish == Wish::Nothing || !player.isAudible() || !sound.get()) return;
  player.audio.stop(instance);
  instance = wish == Wish::Loop ? player.audio.loop(*sound.get(), volume())
                                : player.audio.play(*sound.get(), volume());
}

void PositionalSound::refresh() {
  if (!player.isAudible()) {
    player.audio.pause(instance);
    return;
  }
  if (wish == Wish::Loop && instance < 0) start();
  if (instance < 0) return;  // a map may have thousands of places to measure
  player.audio.resume(instance);
  player.audio.setVolume(instance, volume());
}

}  // namespace pavrek
