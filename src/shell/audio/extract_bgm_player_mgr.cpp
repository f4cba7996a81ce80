#include "shell/audio/extract_bgm_player_mgr.h"

#include "engine/platform/log.h"
#include "engine/types/make_instance.h"
#include "shell/audio/audio_clip_res_mgr.h"

template class engine::Instance<Tamber::ExtractBgmPlayerMgr>;

namespace Tamber {

void ExtractBgmPlayerMgr::Init(Object* parent) {
  extractBgmPlayerMap.clear();
  extractBgmPlayerPool = std::make_unique<ObjectPool>("Prefab/Audio/BgmPlayer", parent, 2);
}

void ExtractBgmPlayerMgr::Play(AudioEffectEnum extractBgmEnum) {
  const std::string name = AudioEffectEnumUtil::GetName(extractBgmEnum);
  LogInfo("play extract bgm:{0}", name);
  if (ExistExtractBgmPlayerForBgm(extractBgmEnum)) {
    LogError("extract bgm:{0} is already playing!", name);
    return;
  }
  const auto clip = AudioClipResMgr::INSTANCE->GetClip(extractBgmEnum);
  if (!clip) {
    LogError("can't find audio clip for extract bgm:{0}", name);
    return;
  }
  AudioPlayer* player = FindExtractBgmPlayer(extractBgmEnum);
  player->SetClip(clip);
  player->SetVolume(1);
  player->Play();
}

void ExtractBgmPlayerMgr::Stop(AudioEffectEnum extractBgmEnum) {
  LogInfo("stop extract bgm:{0}", AudioEffectEnumUtil::GetName(extractBgmEnum));
  if (ExistExtractBgmPlayerForBgm(extractBgmEnum)) ReleaseExtractBgmPlayer(extractBgmEnum);
}

void ExtractBgmPlayerMgr::SetVolume(float volume) {
  for (const auto& [sound, player] : extractBgmPlayerMap) {
    if (player) player->SetVolume(volume);
  }
}

bool ExtractBgmPlayerMgr::ExistExtractBgmPlayerForBgm(AudioEffectEnum extractBgmEnum) const {
  return extractBgmPlayerMap.contains(extractBgmEnum);
}

AudioPlayer* ExtractBgmPlayerMgr::FindExtractBgmPlayer(AudioEffectEnum extractBgmEnum) {
  Ref<AudioPlayer>& player = extractBgmPlayerMap[extractBgmEnum];
  if (!player) player = extractBgmPlayerPool->Get()->Get<AudioPlayer>();
  return player;
}

void ExtractBgmPlayerMgr::ReleaseExtractBgmPlayer(AudioEffectEnum extractBgmEnum) {
  const auto found = extractBgmPlayerMap.find(extractBgmEnum);
  if (found == extractBgmPlayerMap.end()) {
    LogError("extract player map not contain bgm:{0}", AudioEffectEnumUtil::GetName(extractBgmEnum));
    return;
  }
  if (AudioPlayer* player = found->second) {
    player->Stop();
    extractBgmPlayerPool->Free(&player->GetObject());
  }
  extractBgmPlayerMap.erase(found);
}

}  // namespace Tamber
