/*
 * Works out a path for each sound and turns the paths into clips. The constructor fills the path
 * table, Init loads music on the calling thread and starts a job for the rest, and FinishLoading
 * moves the job's clips into the shared table. The job only reads the paths, which no longer
 * change, and fills a map of its own, so neither table needs a lock.
 */
#include "shell/audio/audio_clip_res_mgr.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "engine/types/make_instance.h"

template class engine::Instance<Tamber::AudioClipResMgr>;

namespace Tamber {

namespace {

constexpr AudioEffectEnum MUSIC[] = {AudioEffectEnum::BGM_SCENE_1, AudioEffectEnum::BGM_SCENE_2,
                                     AudioEffectEnum::HOT_SELL, AudioEffectEnum::RACING_GAME_BGM,
                                     AudioEffectEnum::RACING_SCENE_BGM};

}  // namespace

// A sound's file has its name in lower case. Some families have a folder, and some files a name of their own.
AudioClipResMgr::AudioClipResMgr() {
  for (const EnumMember& member : TypeOf<AudioEffectEnum>().members) {
    std::string path = member.name;
    // Setting bit 0x20 turns A (0x41) into a (0x61) and leaves digits alone, which have it
    // already. An underscore (0x5F) would become 0x7F, so it is left out.
    std::ranges::transform(path, path.begin(),
                           [](char c) { return c == '_' ? c : static_cast<char>(c | 0x20); });
    // TEST_DRIVE_RUN becomes test_drive/test_drive_run.
    if (path.starts_with("test_drive_")) path.insert(0, "test_drive/");
    if (path.starts_with("after_sell_")) path.insert(0, "after_sell/");
    const auto sound = static_cast<AudioEffectEnum>(member.number);
    // Goes by the order of the enumeration: BAD and all after it are in the racing folder.
    if (sound >= AudioEffectEnum::BAD) path.insert(0, "racing/");
    enum2PathDict[sound] = path;
  }
  // These replace what the loop has made, such as bgm_scene_1, and so must follow it.
  enum2PathDict[AudioEffectEnum::BGM_SCENE_1] = "bgm_scene1";
  enum2PathDict[AudioEffectEnum::BGM_SCENE_2] = "bgm_scene2";
  enum2PathDict[AudioEffectEnum::TRUNK_LEAVE_1] = "trunk_leave1";
  enum2PathDict[AudioEffectEnum::TRUNK_LEAVE_2] = "trunk_leave2";
  enum2PathDict[AudioEffectEnum::RACING_GAME_BGM] = "racing/game_bgm";
  enum2PathDict[AudioEffectEnum::RACING_SCENE_BGM] = "racing/scene_bgm";
}

void AudioClipResMgr::Init() {
  for (AudioEffectEnum music : MUSIC) Keep(music, LoadClip(music));
  // The job uses this object's paths. The future is the last member and is destroyed first, and
  // its destructor waits for the job, so the paths outlive it.
  loading = std::async(std::launch::async, [this] {
    Clips clips;
    for (const auto& [sound, path] : enum2PathDict) {
      if (std::ranges::find(MUSIC, sound) == std::end(MUSIC)) clips[sound] = LoadClip(sound);
    }
    return clips;
  });
}

void AudioClipResMgr::FinishLoading() {
  // Taking the result makes the future invalid, so later calls return at once.
  if (!loading.valid()) return;
  for (auto& [sound, clip] : loading.get()) Keep(sound, std::move(clip));
}

void AudioClipResMgr::Keep(AudioEffectEnum audioEffectEnum, Clip clip) {
  if (!clip) {
    LogError("can't load clip for audio:{0} at path:{1}", AudioEffectEnumUtil::GetName(audioEffectEnum),
             *GetClipPath(audioEffectEnum));
  }
  // A clip that failed is kept as null, so GetClip finds the entry and need not look further.
  enum2ClipDict[audioEffectEnum] = std::move(clip);
}

AudioClipResMgr::Clip AudioClipResMgr::LoadClip(AudioEffectEnum audioEffectEnum) const {
  const std::string* path = GetClipPath(audioEffectEnum);
  return path ? LoadClipAtPath(*path) : nullptr;
}

AudioClipResMgr::Clip AudioClipResMgr::GetClip(AudioEffectEnum audioEffectEnum) {
  auto found = enum2ClipDict.find(audioEffectEnum);
  if (found == enum2ClipDict.end()) {
    // Asking for an effect too early waits here for the whole job, not just for that one sound.
    FinishLoading();
    found = enum2ClipDict.find(audioEffectEnum);
  }
  return found == enum2ClipDict.end() ? nullptr : found->second;
}

const std::string* AudioClipResMgr::GetClipPath(AudioEffectEnum audioEffectEnum) const {
  const auto found = enum2PathDict.find(audioEffectEnum);
  return found == enum2PathDict.end() ? nullptr : &found->second;
}

}  // namespace Tamber
