#pragma once

#include <map>

#include "data/enums/item_enums.h"
#include "engine/sound/audio_player.h"
#include "engine/time/tween.h"
#include "shell/audio/audio_clip_res_mgr.h"

namespace Tamber {

// All sound of the game: the music, with three situations that replace that of the showroom for a while,
// looping sounds beside it, and effects. The showroom's music goes on where it was interrupted, or a player
// would hear little more than its beginning.
class AudioMgr : public Component {
 public:
  static constexpr float DEFAULT_VOLUME = 1;

  inline static Ref<AudioMgr> instance;
  Ref<AudioPlayer> bgmPlayer;
  Ref<AudioPlayer> effectPlayer;
  SHARED_COMPONENT(AudioMgr, Component, bgmPlayer, effectPlayer)

  void Init();  // loads all sounds and starts the music

  void PlayBgm(float volume);
  void StopBgm();
  void BgmFadeOut(float duration);  // starting music ends it
  bool GetBgmState();
  bool SwitchBgmState();
  int GetBgmIndex();  // the showroom's track, from 1
  int SwitchBgmIndex();
  void SetBgmByIndex();
  std::shared_ptr<const AudioClip> GetBgmClip(int index);

  bool IsPlayingOtherBgm() const {
    return isPlayingHotSellBgm || isPlayingRacingGameBgm || isPlayingRacingSceneBgm;
  }
  void PlayHotSellBgm();
  void StopHotSellBgm();
  void PlayRacingGameBgm();
  void StopRacingGameBgm();
  void PlayRacingSceneBgm();
  void StopRacingSceneBgm();

  bool GetEffectState();
  bool SwitchEffectState();
  void PlayEffect(AudioEffectEnum audioEffectEnum, float volume);
  // For what happens every few seconds and all day long: softly, and not again before it has been silent for a
  // while.
  void PlayEverydayEffect(AudioEffectEnum audioEffectEnum);
  // For what goes on and on, like somebody's crying: only the first is heard, until it has rested for that long.
  void PlayDebounced(AudioEffectEnum audioEffectEnum, double silence);
  // Ends when the player leaves the showrooms, or the garage.
  RoutineHandle PlayRepeatEffect(AudioEffectEnum audioEffectEnum, int repeatCnt, float duration,
                                 float volume);
  void PlayItemEffect(ItemTypeEnum itemTypeEnum, float volume);

  void PlayExtractBgm(AudioEffectEnum extractBgmEnum);  // governed by the effect switch
  void StopExtractBgm(AudioEffectEnum extractBgmEnum);

  std::shared_ptr<const AudioClip> GetClip(AudioEffectEnum audioEffectEnum);

  void OnCreate() override { instance = this; }
  void OnFrame() override;
  void OnDestroy() override { AudioClipResMgr::INSTANCE->FinishLoading(); }

 private:
  Routine DelayPlayEffect(AudioEffectEnum audioEffectEnum, int repeatCnt, float duration, float volume);
  void KeepPlaceOfBgm();
  void DuckBgmFor(const AudioClip& fanfare);
  void PlayOtherBgm(AudioEffectEnum bgm);
  void ReturnToSceneBgm();
  void SetVolumeOfExtractBgm();

  struct Heard {
    double time;
    float volume;
    std::size_t times;
  };
  std::map<AudioEffectEnum, Heard> latest;        // of each effect
  std::map<AudioEffectEnum, double> latestAsked;  // of those that go on and on

  std::shared_ptr<const AudioClip> curBgmClip;  // the showroom's
  double placeOfBgm = 0;                        // where it was interrupted
  TweenHandle bgmFade;
  bool isBgmLeaving = false;  // until other music starts
  bool isGameStill = false;
  bool isBgmOn = true;
  bool isEffectOn = true;
  bool isPlayingHotSellBgm = false;
  bool isPlayingRacingGameBgm = false;
  bool isPlayingRacingSceneBgm = false;
};

}  // namespace Tamber
