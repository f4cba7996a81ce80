#include "engine/sound/audio_clip.h"

#include <SDL_mixer.h>

#include <cstring>
#include <random>

#include "engine/platform/resources.h"
#include "engine/sound/sound_device.h"

namespace engine {

namespace {

// The number of that type at a place in the file, 0 beyond its end. Ogg files are little-endian, as we are.
template <class T>
T NumberAt(const std::string& file, std::size_t place) {
  T number = 0;
  if (place <= file.size() && file.size() - place >= sizeof(T)) {
    std::memcpy(&number, file.data() + place, sizeof(T));
  }
  return number;
}

// The first page names the sample rate, the last one counts the samples up to its end.
double LengthOf(const std::string& file) {
  const std::size_t first = file.find("\x01vorbis");
  const std::size_t last = file.rfind("OggS");
  if (first == std::string::npos || last == std::string::npos) return 0;
  const auto samplesPerSecond = NumberAt<std::uint32_t>(file, first + 12);
  const auto samples = NumberAt<std::int64_t>(file, last + 6);
  return samplesPerSecond && samples > 0 ? static_cast<double>(samples) / samplesPerSecond : 0;
}

}  // namespace

std::shared_ptr<const AudioClip> AudioClip::Load(std::string_view path) {
  const auto file = FindResource(path, {".ogg"});
  const auto content = file ? ReadFile(*file) : std::nullopt;
  if (!content) return nullptr;
  auto clip = std::make_shared<AudioClip>();
  clip->length_ = LengthOf(*content);
  clip->isMusic_ = clip->length_ > LONGEST_DECODED;
  if (clip->length_ == 0) return nullptr;
  clip->path_ = path;
  return !IsSoundOpen() || clip->LoadTakes() ? clip : nullptr;
}

// Takes belong to the device for which they were loaded.
bool AudioClip::LoadTakes() const {
  takes_.clear();
  device_ = CountSoundOpenings();
  for (int number = 1; number == 1 || !isMusic_; ++number) {
    const auto take = FindResource(number == 1 ? path_ : path_ + "." + std::to_string(number), {".ogg"});
    if (!take || !LoadTake(*take)) break;
  }
  return !takes_.empty();
}

bool AudioClip::LoadTake(const std::string& file) const {
  std::shared_ptr<void> take;
  if (isMusic_) {
    take = {Mix_LoadMUS(file.c_str()), Mix_FreeMusic};
  } else {
    take = {Mix_LoadWAV(file.c_str()), Mix_FreeChunk};
  }
  if (!take) return false;
  takes_.push_back(std::move(take));
  return true;
}

// Any but the last one. The game's own dice stay out of it, as they must fall alike without a device.
void* AudioClip::NextTake(bool loop) const {
  static std::minstd_rand dice;
  if (device_ != CountSoundOpenings()) LoadTakes();
  if (takes_.empty()) return nullptr;
  if (loop || takes_.size() == 1) return takes_.front().get();
  lastTake_ = (lastTake_ + 1 + dice() % (takes_.size() - 1)) % takes_.size();
  return takes_[lastTake_].get();
}

}  // namespace engine
