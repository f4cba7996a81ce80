/*
 * Plays music on one player and effects on another, with clips from AudioClipResMgr, and hands
 * looping sounds to ExtractBgmPlayerMgr. Other music borrows the music player: PlayOtherBgm notes
 * the place in the showroom's track, and ReturnToSceneBgm puts that track back. Effects end in
 * PlayEffect, which drops repeats within a moment, while PlayEverydayEffect and PlayDebounced ask
 * for longer rests first. Init must run before the rest, as it loads the clips, reads the player's
 * switches and chooses the track.
 */
#include "shell/audio/audio_mgr.h"

#include <algorithm>

#include "app/events/app_events.h"
#include "app/refresh_mgr.h"
#include "engine/platform/log.h"
#include "engine/time/game_time.h"
#include "engine/time/tween_functions.h"
#include "services/user_svr.h"
#include "shell/audio/extract_bgm_player_mgr.h"

namespace Tamber {

const ComponentRegistration<AudioMgr> AudioMgr::registration;

namespace {

constexpr AudioEffectEnum FANFARES[] = {
    AudioEffectEnum::USER_UPGRADE, AudioEffectEnum::SCENE_UPGRADE, AudioEffectEnum::EXPLORE_FAIL,
    AudioEffectEnum::FEATURE_DISH_UNLOCK_OR_UPGRADE, AudioEffectEnum::BIG_STOMACH_KING_APPEAR};

// How many of its lengths an everyday sound rests. Vehicles leave a full showroom so steadily that their motors
// would tick like a clock.
int RestAfter(AudioEffectEnum sound, std::size_t timesHeard) {
  // Rests are counted from the start of a sound, so 2 leaves one length of silence. A motor of 3
  // seconds rests 6, 12, 9 and 15 seconds, then 6 again. timesHeard is at least 1, as PlayEffect
  // counts before it stores.
  constexpr int USUAL = 2, OF_VEHICLES[] = {2, 4, 3, 5};
  const bool isVehicle = sound >= AudioEffectEnum::CAR_LEAVE && sound <= AudioEffectEnum::SHIP_LEAVE;
  return isVehicle ? OF_VEHICLES[(timesHeard - 1) % std::size(OF_VEHICLES)] : USUAL;
}

}  // namespace

void AudioMgr::Init() {
  // Nobody hears in the garage what goes on in the showrooms, or the other way round.
  SceneSwitchEventHolder::ON_SCENE_SWITCH.AddListener(this, [this](SceneTypeEnum) { StopRoutines(); });
  AudioClipResMgr::INSTANCE->Init();
  ExtractBgmPlayerMgr::INSTANCE->Init(&GetObject());
  // Both switches are read before PlayBgm, which looks at isBgmOn, and the track is set before it
  // too, as it needs a clip.
  isBgmOn = GetBgmState();
  isEffectOn = GetEffectState();
  SetBgmByIndex();
  PlayBgm(DEFAULT_VOLUME);
}

void AudioMgr::PlayBgm(float volume) {
  if (!isBgmOn) return;
  // A fade still running would go on changing the volume set below.
  if (bgmFade) bgmFade->Kill();
  isBgmLeaving = false;
  // Must come before Stop, because a place is kept only while the player is playing.
  KeepPlaceOfBgm();
  bgmPlayer->Stop();  // before it is loud again
  bgmPlayer->volume = volume;
  // If the showroom's track was interrupted at 40 seconds, it starts again at 40, while any other
  // clip starts at 0.
  bgmPlayer->Play(bgmPlayer->GetClip() == curBgmClip ? placeOfBgm : 0);
}

void AudioMgr::StopBgm() {
  KeepPlaceOfBgm();
  bgmPlayer->Stop();
}

void AudioMgr::KeepPlaceOfBgm() {
  // The place of another clip means nothing for the showroom's track, and a player that has
  // stopped must not overwrite the place kept earlier.
  if (bgmPlayer->GetClip() == curBgmClip && bgmPlayer->IsPlaying()) placeOfBgm = bgmPlayer->Position();
}

void AudioMgr::BgmFadeOut(float duration) {
  if (bgmFade) bgmFade->Kill();
  isBgmLeaving = true;
  bgmFade = tween::Number(bgmPlayer, bgmPlayer->volume, 0, duration,
                          [this](float volume) { bgmPlayer->SetVolume(volume); });
}

// A fanfare has a key of its own, and so has the next one, which may come while the music returns.
void AudioMgr::DuckBgmFor(const AudioClip& fanfare) {
  constexpr float SOFT = 0.3f, BACK_SECONDS = 0.15f, RETURN_SECONDS = 1.2f;
  // Music that is fading out would be brought back to full volume by the last step below.
  if (isBgmLeaving) return;
  if (bgmFade) bgmFade->Kill();
  const auto change = [this](float from, float to, float seconds) {
    return tween::Number(bgmPlayer, from, to, seconds,
                         [this](float volume) { bgmPlayer->SetVolume(volume); });
  };
  const auto steps = tween::MakeSequence(bgmPlayer);
  // For a fanfare of 4 seconds the music sinks to 0.3 in 0.15 seconds, stays there for 4 - 1.2 =
  // 2.8 and rises for 1.2, so it is back just after the end. It starts from the present volume, as
  // an earlier fanfare may have left it halfway.
  steps->Append(change(bgmPlayer->volume, SOFT, BACK_SECONDS))
      ->AppendInterval(static_cast<float>(fanfare.Length()) - RETURN_SECONDS)
      ->Append(change(SOFT, DEFAULT_VOLUME, RETURN_SECONDS));
  bgmFade = steps;
}

bool AudioMgr::GetBgmState() { return UserSvr::INSTANCE->GetAudioBgmState(); }

bool AudioMgr::SwitchBgmState() {
  // Stored before PlayBgm is called, which would otherwise still see the old state and return.
  isBgmOn = UserSvr::INSTANCE->SwitchAudioBgmState();
  if (isBgmOn) {
    PlayBgm(DEFAULT_VOLUME);
  } else {
    StopBgm();
  }
  return isBgmOn;
}

int AudioMgr::GetBgmIndex() { return UserSvr::INSTANCE->GetAudioBgmIndex(); }

int AudioMgr::SwitchBgmIndex() {
  const int index = UserSvr::INSTANCE->SwitchAudioBgmIndex();
  SetBgmByIndex();
  // During other music only the choice changes; the new track is heard once ReturnToSceneBgm runs.
  if (!IsPlayingOtherBgm()) PlayBgm(DEFAULT_VOLUME);
  return index;
}

void AudioMgr::SetBgmByIndex() {
  curBgmClip = GetBgmClip(GetBgmIndex());
  // The old place belongs to the former track.
  placeOfBgm = 0;
  if (!IsPlayingOtherBgm()) bgmPlayer->SetClip(curBgmClip);
}

std::shared_ptr<const AudioClip> AudioMgr::GetBgmClip(int index) {
  return GetClip(AudioEffectEnumUtil::GetEnumByBgmIndex(index));
}

void AudioMgr::PlayOtherBgm(AudioEffectEnum bgm) {
  // Has to happen before SetClip, after which the player no longer holds the showroom's clip and
  // the place would be lost.
  KeepPlaceOfBgm();
  bgmPlayer->SetClip(GetClip(bgm));
  PlayBgm(DEFAULT_VOLUME);
}

void AudioMgr::ReturnToSceneBgm() {
  // The clip is changed even with music switched off, so that switching it on later plays the
  // right one.
  bgmPlayer->SetClip(curBgmClip);
  PlayBgm(DEFAULT_VOLUME);
}

void AudioMgr::PlayHotSellBgm() {
  if (isPlayingHotSellBgm) {
    LogWarning("already playing hot sell bgm");
    return;
  }
  isPlayingHotSellBgm = true;
  PlayOtherBgm(AudioEffectEnum::HOT_SELL);
}

void AudioMgr::StopHotSellBgm() {
  if (!isPlayingHotSellBgm) {
    LogWarning("is not playing hot sell bgm");
    return;
  }
  if (isPlayingRacingGameBgm || isPlayingRacingSceneBgm) {  // which goes on
    isPlayingHotSellBgm = false;
    return;
  }
  constexpr float FADE = 1.5f;
  BgmFadeOut(FADE);
  // The flag stays set during the fade, so a new track chosen meanwhile is stored without touching
  // the player.
  RefreshMgr::instance->DelayDo(FADE, [self = Ref(this)] {
    // This object may be gone by the time the delay ends.
    if (!self) return;
    // Cleared before the question below, which would otherwise count this music as still playing.
    self->isPlayingHotSellBgm = false;
    // The player may have gone to the garage or into a race meanwhile, which have music of their own.
    if (!self->IsPlayingOtherBgm()) self->ReturnToSceneBgm();
  });
}

// The garage and the race. Whoever begins or ends one of them twice has lost count.
static bool Change(bool& isPlaying, bool to, const char* name) {
  if (isPlaying == to) LogError("{0} {1}", name, to ? "True" : "False");
  // True only for a real change: from false to true the old value differs from `to`, but a second
  // call finds true already there and so does not start the music again.
  return std::exchange(isPlaying, to) != to;
}

void AudioMgr::PlayRacingGameBgm() {
  if (Change(isPlayingRacingGameBgm, true, "isPlayingRacingGameBgm")) {
    PlayOtherBgm(AudioEffectEnum::RACING_GAME_BGM);
  }
}

void AudioMgr::StopRacingGameBgm() {
  if (Change(isPlayingRacingGameBgm, false, "isPlayingRacingGameBgm")) ReturnToSceneBgm();
}

void AudioMgr::PlayRacingSceneBgm() {
  if (Change(isPlayingRacingSceneBgm, true, "isPlayingRacingSceneBgm")) {
    PlayOtherBgm(AudioEffectEnum::RACING_SCENE_BGM);
  }
}

void AudioMgr::StopRacingSceneBgm() {
  if (Change(isPlayingRacingSceneBgm, false, "isPlayingRacingSceneBgm")) ReturnToSceneBgm();
}

bool AudioMgr::GetEffectState() { return UserSvr::INSTANCE->GetAudioEffectState(); }

bool AudioMgr::SwitchEffectState() {
  isEffectOn = UserSvr::INSTANCE->SwitchAudioEffectState();
  // Loops are muted and not stopped, so those already running are heard again when effects return.
  SetVolumeOfExtractBgm();
  return isEffectOn;
}

// Many in one moment, as when a showroom opens with all that it has, would only be louder than one.
void AudioMgr::PlayEffect(AudioEffectEnum audioEffectEnum, float volume) {
  constexpr double MOMENT = 0.05;
  if (!isEffectOn) return;
  const auto clip = GetClip(audioEffectEnum);
  if (!clip) {
    LogError("not found audio: {0}", AudioEffectEnumUtil::GetName(audioEffectEnum));
    return;
  }
  const auto last = latest.find(audioEffectEnum);
  // After a sound of volume 0.45 at 10.00 seconds, another at 10.03 is dropped, but one of volume
  // 1 is played. A dropped sound leaves the record alone, so a steady stream cannot silence itself
  // for good.
  if (last != latest.end() && gameTime.realNow < last->second.time + MOMENT && volume <= last->second.volume)
    return;
  // The first use creates an entry of zeros, which makes the count 1.
  Heard& heard = latest[audioEffectEnum];
  heard = {gameTime.realNow, volume, heard.times + 1};
  effectPlayer->PlayOnce(*clip, volume);
  // Reached only by a fanfare that is really played, so a dropped one does not lower the music.
  if (std::ranges::find(FANFARES, audioEffectEnum) != std::end(FANFARES)) DuckBgmFor(*clip);
}

void AudioMgr::PlayEverydayEffect(AudioEffectEnum audioEffectEnum) {
  constexpr float VOLUME = 0.45f;
  const auto clip = GetClip(audioEffectEnum);
  const auto last = latest.find(audioEffectEnum);
  // A sound of 2 seconds with the usual rest may come again 2 * 2 = 4 seconds after its last
  // start. With no clip nothing is too soon, and PlayEffect logs the lack.
  const bool isTooSoon =
      clip && last != latest.end() &&
      gameTime.realNow < last->second.time + RestAfter(audioEffectEnum, last->second.times) * clip->Length();
  if (!isTooSoon) PlayEffect(audioEffectEnum, VOLUME);
}

void AudioMgr::PlayDebounced(AudioEffectEnum audioEffectEnum, double silence) {
  const double now = gameTime.realNow;
  const auto [last, isFirst] = latestAsked.try_emplace(audioEffectEnum, now);
  // Every request moves the time forward, heard or not. With a silence of 2 and requests at 0, 1,
  // 2, 3 and 6 seconds, only those at 0 and 6 pass.
  if (isFirst || now > std::exchange(last->second, now) + silence) PlayEverydayEffect(audioEffectEnum);
}

RoutineHandle AudioMgr::PlayRepeatEffect(AudioEffectEnum audioEffectEnum, int repeatCnt, float duration,
                                         float volume) {
  return StartRoutine(DelayPlayEffect(audioEffectEnum, repeatCnt, duration, volume));
}

Routine AudioMgr::DelayPlayEffect(AudioEffectEnum audioEffectEnum, int repeatCnt, float duration,
                                  float volume) {
  // The wait follows each sound, the last one too, so 3 repeats of 0.1 seconds take about 0.3. A
  // count of 0 plays nothing.
  for (int i = 0; i < repeatCnt; ++i) {
    PlayEffect(audioEffectEnum, volume);
    co_await Seconds(duration);
  }
}

// Rewards are always as loud as they are made, whatever volume is asked for.
void AudioMgr::PlayItemEffect(ItemTypeEnum itemTypeEnum, float /*volume*/) {
  if (itemTypeEnum == ItemTypeEnum::DIAMOND)
    PlayRepeatEffect(AudioEffectEnum::GET_DIAMOND, 3, 0.1f, DEFAULT_VOLUME);
  if (itemTypeEnum == ItemTypeEnum::COIN) PlayEffect(AudioEffectEnum::GET_COIN, DEFAULT_VOLUME);
}

void AudioMgr::PlayExtractBgm(AudioEffectEnum extractBgmEnum) {
  if (!isEffectOn) return;
  LogInfo("play extract bgm:{0}", AudioEffectEnumUtil::GetName(extractBgmEnum));
  ExtractBgmPlayerMgr::INSTANCE->Play(extractBgmEnum);
}

// Clocks and motors stand still with the game, as during an advertisement.
void AudioMgr::OnFrame() {
  const bool isStill = gameTime.scale == 0;
  // Acts only in the frame in which the game stops or goes on.
  if (std::exchange(isGameStill, isStill) != isStill) SetVolumeOfExtractBgm();
}

void AudioMgr::SetVolumeOfExtractBgm() {
  // Both reasons for silence meet here, so the end of an advertisement does not make loops heard
  // while effects are off.
  ExtractBgmPlayerMgr::INSTANCE->SetVolume(isEffectOn && !isGameStill ? DEFAULT_VOLUME : 0);
}

void AudioMgr::StopExtractBgm(AudioEffectEnum extractBgmEnum) {
  // Works with effects off as well, since the loop may have begun before they were switched off.
  LogInfo("stop extract bgm:{0}", AudioEffectEnumUtil::GetName(extractBgmEnum));
  ExtractBgmPlayerMgr::INSTANCE->Stop(extractBgmEnum);
}

std::shared_ptr<const AudioClip> AudioMgr::GetClip(AudioEffectEnum audioEffectEnum) {
  return AudioClipResMgr::INSTANCE->GetClip(audioEffectEnum);
}

}  // namespace Tamber
