#include "engine/sound/audio_clip.h"

#include <SDL_mixer.h>

#include <cstring>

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
  if (!IsSoundOpen()) return clip;
  if (clip->isMusic_) {
    clip->sound_ = {Mix_LoadMUS(file->c_str()), Mix_FreeMusic};
  } else {
    clip->sound_ = {Mix_LoadWAV(file->c_str()), Mix_FreeChunk};
  }
  return clip->sound_ ? clip : nullptr;
}

}  // namespace engine
