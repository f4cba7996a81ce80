/*
 * Drives AudioMgr through simulated time and checks what can be heard. Run turns seconds into
 * world frames, Music names the clip that the music player holds, and the log catches messages
 * about sounds that could not start. Settings go into choices before Init, which picks the first
 * track from them. The tests on Effects count SDL_mixer channels instead: their clock is simulated
 * too, so whole clip lengths pass for AudioMgr while the device itself hardly gets on.
 */
#include <gtest/gtest.h>
#include <SDL_mixer.h>

#include <cstdlib>

#include "app/events/app_events.h"
#include "app/refresh_mgr.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "engine/sound/sound_device.h"
#include "engine/time/game_time.h"
#include "services/user_svr.h"
#include "shell/audio/audio_clip_res_mgr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/audio/extract_bgm_player_mgr.h"

namespace Tamber {
namespace {

class Audio : public testing::Test {
 protected:
  Audio() {
    world.Make("clock")->Add<RefreshMgr>();
    audio = Instantiate<AudioMgr>("Prefab/Audio/AudioMgr");
  }
  // The body runs before the members go, so instances are dropped while the world still exists,
  // and none of them reaches the next test.
  ~Audio() override { ForgetInstances(); }

  void Run(double seconds) {
    // A started tenth counts as a whole frame: Run(0.5) makes 5 frames, and a clip of 1.23 s makes
    // 13.
    for (int i = 0; i < seconds * 10; ++i) world.Frame(0.1);
  }
  // What the music player plays now, and nothing when it is silent.
  std::string Music() const {
    if (!audio->bgmPlayer->IsPlaying() || audio->bgmPlayer->volume == 0) return "";
    // Compares the clips themselves, so the answer is what the player holds and not what AudioMgr
    // believes. A clip that belongs to no enumerator gives "?", which no test expects.
    for (const EnumMember& member : TypeOf<AudioEffectEnum>().members) {
      if (audio->GetClip(static_cast<AudioEffectEnum>(member.number)) == audio->bgmPlayer->GetClip())
        return member.name;
    }
    return "?";
  }

  World world;
  // Refers into the UserSvr instance, so a value written here before Init is the one AudioMgr
  // starts with.
  UserData& choices = UserSvr::INSTANCE->data;
  LogRecord log;
  AudioMgr* audio = nullptr;
};

TEST_F(Audio, EverySoundHasItsFile) {
  EXPECT_EQ(TypeOf<AudioEffectEnum>().members.size(), 49u);
  EXPECT_EQ(static_cast<int>(AudioEffectEnum::NITROGEN_SPEED_UP), 48);
  // Before Init there are no clips yet, so the request ends in a log line that names the sound.
  audio->PlayEffect(AudioEffectEnum::BAD, 1);
  EXPECT_TRUE(log.Has("not found audio: BAD"));
  audio->Init();
  for (const EnumMember& member : TypeOf<AudioEffectEnum>().members) {
    EXPECT_TRUE(audio->GetClip(static_cast<AudioEffectEnum>(member.number))) << member.name;
  }
  EXPECT_EQ(*AudioClipResMgr::INSTANCE->GetClipPath(AudioEffectEnum::AFTER_SELL_WASH),
            "after_sell/after_sell_wash");
  EXPECT_EQ(*AudioClipResMgr::INSTANCE->GetClipPath(AudioEffectEnum::RACING_GAME_BGM), "racing/game_bgm");
}

TEST_F(Audio, TheFeverReplacesTheChosenTrackForAWhile) {
  // No track has this number; Init logs it and falls back to the first one.
  choices.audioBgmIndex = 7;
  audio->Init();
  EXPECT_TRUE(log.Has("unknown bgmIndex:7"));
  EXPECT_EQ(Music(), "BGM_SCENE_1");
  choices.audioBgmIndex = 1;
  audio->PlayHotSellBgm();
  audio->PlayHotSellBgm();
  EXPECT_TRUE(log.Has("already playing hot sell bgm"));
  // The choice moves on from 1 to 2 at once, but the fever's music stays; the new track is heard
  // only when the fever has faded out.
  EXPECT_EQ(audio->SwitchBgmIndex(), 2);
  EXPECT_EQ(Music(), "HOT_SELL");
  audio->StopHotSellBgm();
  Run(1);
  EXPECT_EQ(Music(), "HOT_SELL");
  // Stopping fades: after 1 s the old clip is still on but quieter, after 2 s the chosen track
  // plays at full volume.
  EXPECT_LT(audio->bgmPlayer->volume, 0.9f);
  Run(1);
  EXPECT_EQ(Music(), "BGM_SCENE_2");
  EXPECT_EQ(audio->bgmPlayer->volume, 1);
}

TEST_F(Audio, AFeverThatEndsInTheGarageLeavesItItsMusic) {
  audio->Init();
  audio->PlayHotSellBgm();
  audio->PlayRacingSceneBgm();
  // The fever ends while other music is playing, so there is nothing to fade, and the volume must
  // stay at 1.
  audio->StopHotSellBgm();
  Run(2);
  EXPECT_EQ(Music(), "RACING_SCENE_BGM");
  EXPECT_EQ(audio->bgmPlayer->volume, 1);
  audio->StopRacingSceneBgm();
  EXPECT_EQ(Music(), "BGM_SCENE_1");
}

TEST_F(Audio, AFadingFeverLeavesTheGarageItsMusic) {
  audio->Init();
  audio->PlayHotSellBgm();
  audio->StopHotSellBgm();
  Run(0.5);
  // Comes half a second into the fade. The fade must end here, or it would go on to quieten the
  // racing music and then replace it with the showroom's.
  audio->PlayRacingSceneBgm();
  Run(2);
  EXPECT_EQ(Music(), "RACING_SCENE_BGM");
  EXPECT_EQ(audio->bgmPlayer->volume, 1);
  audio->StopRacingSceneBgm();
  audio->PlayRacingGameBgm();
  EXPECT_EQ(Music(), "RACING_GAME_BGM");
  audio->StopRacingGameBgm();
  EXPECT_EQ(Music(), "BGM_SCENE_1");
}

TEST_F(Audio, MusicThatIsOffStartsWithWhatBelongsThere) {
  choices.isAudioBgmOn = false;
  audio->Init();
  EXPECT_EQ(Music(), "");
  // With music off the request makes no sound but is remembered: switching on starts HOT_SELL, not
  // the chosen track.
  audio->PlayHotSellBgm();
  EXPECT_EQ(Music(), "");
  EXPECT_TRUE(audio->SwitchBgmState());
  EXPECT_EQ(Music(), "HOT_SELL");
  EXPECT_FALSE(audio->SwitchBgmState());
  EXPECT_EQ(Music(), "");
}

TEST_F(Audio, TheShowroomsMusicGoesOnWhereItWasInterrupted) {
  audio->Init();
  Run(20);
  audio->PlayRacingSceneBgm();
  EXPECT_NEAR(audio->bgmPlayer->Position(), 0, 0.01);
  Run(10);
  audio->StopRacingSceneBgm();
  audio->PlayRacingGameBgm();
  audio->StopRacingGameBgm();
  Run(5);
  // 20 s before the interruption and 5 s after it; the 10 s of racing music don't count.
  EXPECT_NEAR(audio->bgmPlayer->Position(), 25, 0.2);
  audio->StopBgm();
  // Starting the same track again resumes it at 25 s, while a change of track begins at 0.
  audio->PlayBgm(1);
  EXPECT_NEAR(audio->bgmPlayer->Position(), 25, 0.2);
  audio->SwitchBgmIndex();
  EXPECT_NEAR(audio->bgmPlayer->Position(), 0, 0.01);
}

TEST_F(Audio, TheMusicStepsBackForAFanfare) {
  audio->Init();
  audio->PlayEffect(AudioEffectEnum::USER_UPGRADE, 1);
  Run(1);
  EXPECT_LT(audio->bgmPlayer->volume, 0.5f);
  Run(3);
  EXPECT_EQ(audio->bgmPlayer->volume, 1);
  audio->PlayEffect(AudioEffectEnum::USER_UPGRADE, 1);
  // Long enough for the music to be on its way back, so the second fanfare has to turn a running
  // return around.
  Run(1.2);
  audio->PlayEffect(AudioEffectEnum::SCENE_UPGRADE, 1);  // while the music returns
  Run(1);
  EXPECT_LT(audio->bgmPlayer->volume, 0.5f);
  Run(5);
  EXPECT_EQ(audio->bgmPlayer->volume, 1);
  audio->PlayHotSellBgm();
  audio->PlayEffect(AudioEffectEnum::USER_UPGRADE, 1);
  Run(0.5);
  audio->StopHotSellBgm();
  Run(1.4);
  // Fanfare and fade both work on the volume here. The return after the fanfare must not lift
  // music that is fading out.
  EXPECT_LT(audio->bgmPlayer->volume, 0.1f);
}

// On a device that counts what it plays, without music.
class Effects : public Audio {
 protected:
  Effects() {
    // SDL reads the driver's name when audio is opened, so this has to come before OpenSound.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    OpenSound();
    choices.isAudioBgmOn = false;
    audio->Init();
  }
  ~Effects() override {
    // A derived destructor runs before its base's, so loading ends and the device closes before
    // ForgetInstances.
    AudioClipResMgr::INSTANCE->FinishLoading();
    CloseSound();
  }
};

TEST_F(Effects, ThatComeTooOftenAreHeardLess) {
  const auto fanfare = AudioEffectEnum::SCENE_UPGRADE;  // long enough for the whole test
  // All thirty fall into one frame and only one is heard; one frame later the next gets through.
  for (int i = 0; i < 30; ++i) audio->PlayEffect(fanfare, 1);
  EXPECT_EQ(Mix_Playing(-1), 1);
  Run(0.1);
  audio->PlayEffect(fanfare, 1);
  EXPECT_EQ(Mix_Playing(-1), 2);
  Run(audio->GetClip(fanfare)->Length());
  // Everyday effects are thinned out further: this one is left out although a full clip length has
  // passed, and the next one is heard.
  audio->PlayEverydayEffect(fanfare);
  EXPECT_EQ(Mix_Playing(-1), 2);
  Run(audio->GetClip(fanfare)->Length());
  audio->PlayEverydayEffect(fanfare);
  EXPECT_EQ(Mix_Playing(-1), 3);
}

TEST_F(Effects, OfDepartingVehiclesComeAtChangingDistances) {
  const double length = audio->GetClip(AudioEffectEnum::CAR_LEAVE)->Length();
  std::string rests;
  for (int asked = 0, rest = 0; asked < 30; ++asked, ++rest) {
    // Empties the channels, so that one playing channel means that this very request was heard.
    Mix_HaltChannel(-1);
    audio->PlayEverydayEffect(AudioEffectEnum::CAR_LEAVE);
    // rest counts the requests since the last one heard. Sounds come at requests 0, 2, 6, 9, 14
    // and so on: the distances 2, 4, 3, 5 repeat.
    if (Mix_Playing(-1) == 1) rests += std::to_string(std::exchange(rest, 0)) + " ";
    world.Frame(length + 0.01);
  }
  EXPECT_EQ(rests, "0 2 4 3 5 2 4 3 5 ");
}

TEST_F(Effects, ThatGoOnAndOnAreHeardOnceAndNotElsewhere) {
  const auto cry = AudioEffectEnum::SCENE_UPGRADE;  // long enough for the whole test
  for (int i = 0; i < 5; ++i) {
    audio->PlayDebounced(cry, 1);
    Run(0.7);
  }
  EXPECT_EQ(Mix_Playing(-1), 1);
  audio->PlayRepeatEffect(AudioEffectEnum::LAUNCH_ROCKET, 3, 0.2f, 1);
  SceneSwitchEventHolder::ON_SCENE_SWITCH.Invoke(SceneTypeEnum::RACING_SCENE);
  Run(1);
  // The cry and one rocket. The scene switch drops the repeats that would have followed within
  // this second.
  EXPECT_EQ(Mix_Playing(-1), 2);
}

TEST_F(Audio, ExtraSoundsPlayBesideTheMusic) {
  audio->Init();
  const auto extra = AudioEffectEnum::TEST_DRIVE_RUN;
  auto& players = *ExtractBgmPlayerMgr::INSTANCE;
  audio->PlayExtractBgm(extra);
  audio->PlayExtractBgm(extra);
  EXPECT_TRUE(log.Has("extract bgm:TEST_DRIVE_RUN is already playing!"));
  EXPECT_FALSE(audio->SwitchEffectState());
  Run(60);
  AudioPlayer* player = players.FindExtractBgmPlayer(extra);
  // Switching effects off only mutes the player; it goes on, so the sound can return without a new
  // start.
  EXPECT_TRUE(player->IsPlaying());
  EXPECT_EQ(player->volume, 0);
  EXPECT_TRUE(audio->SwitchEffectState());
  gameTime.scale = 0;  // an advertisement
  Run(0.1);
  EXPECT_EQ(player->volume, 0);
  gameTime.scale = 1;
  Run(0.1);
  EXPECT_EQ(player->volume, 1);
  audio->SwitchEffectState();
  EXPECT_EQ(Music(), "BGM_SCENE_1");
  audio->StopExtractBgm(extra);
  EXPECT_FALSE(player->IsPlaying());
  audio->PlayExtractBgm(extra);
  // With effects off no player is made at all, and the stop that follows has to cope with finding
  // none.
  EXPECT_FALSE(players.ExistExtractBgmPlayerForBgm(extra));
  audio->StopExtractBgm(extra);
}

}  // namespace
}  // namespace Tamber
