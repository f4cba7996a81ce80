// Makes every sound of the game: main FOLDER [PART OF A NAME] writes WAV files there.

#include <filesystem>
#include <iostream>

#include "effects.h"
#include "music.h"

namespace {

constexpr double MUSIC_LOUDNESS = -22, EFFECT_LOUDNESS = -13, PEAK = 0.7;

struct Tune {
  const char* path;
  Stereo (*make)();
};
constexpr Tune TUNES[] = {{"bgm_scene1", ShowroomBossa},
                          {"bgm_scene2", ShowroomStroll},
                          {"hot_sell", SalesFever},
                          {"racing/scene_bgm", RacingGarage},
                          {"racing/game_bgm", Race}};

void Scale(Stereo& sound, double decibels) {
  for (Sound* side : {&sound.left, &sound.right}) {
    for (float& sample : *side) sample *= static_cast<float>(Gain(decibels));
  }
  Limit(sound, PEAK);
}

Stereo Perform(const Effect& effect) {
  const Sound dry = effect.make();
  Stereo sound = Echoes(dry, {.seconds = 0.9, .brightness = 6000}, effect.loop);
  for (Sound* side : {&sound.left, &sound.right}) {
    for (float& sample : *side) sample *= static_cast<float>(effect.room);
    Add(*side, dry);
  }
  Scale(sound, EFFECT_LOUDNESS + effect.loudness - LoudestMoment(sound));
  if (!effect.loop) {  // nobody hears the last of the room
    std::size_t end = sound.left.size();
    while (end > 1 && std::max(std::abs(sound.left[end - 1]), std::abs(sound.right[end - 1])) < 0.0015) --end;
    for (Sound* side : {&sound.left, &sound.right}) {
      side->resize(end);
      const std::size_t rise = Samples(0.0005), fade = std::min(end / 4, Samples(0.02));
      for (std::size_t i = 0; i < rise; ++i) (*side)[i] *= static_cast<float>(i) / static_cast<float>(rise);
      for (std::size_t i = 0; i < fade; ++i)
        (*side)[end - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
    }
  }
  return sound;
}

}  // namespace

int main(int count, char** arguments) {
  if (count < 2) return std::cerr << "where to?\n", 1;
  const std::string wanted = count > 2 ? arguments[2] : "";
  const auto write = [&](const std::string& path, const auto& make) {
    if (path.find(wanted) == std::string::npos) return;
    const std::filesystem::path file = std::filesystem::path(arguments[1]) / (path + ".wav");
    std::filesystem::create_directories(file.parent_path());
    WriteWav(make(), file);
  };
  for (const Effect& effect : Effects()) write(effect.path, [&] { return Perform(effect); });
  for (const Tune& tune : TUNES) {
    write(tune.path, [&] {
      Stereo music = tune.make();
      Scale(music, MUSIC_LOUDNESS - Loudness(music));
      return music;
    });
  }
}
