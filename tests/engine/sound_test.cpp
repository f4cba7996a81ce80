#include <fcntl.h>
#include <gtest/gtest.h>
#include <poll.h>
#include <SDL.h>
#include <SDL_mixer.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstdlib>
#include <ranges>
#include <set>
#include <thread>

#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "engine/sound/audio_player.h"
#include "support/temporary_folder.h"

namespace engine {
namespace {

// The same course without a device and with one that nobody hears.
class Sound : public testing::TestWithParam<bool> {
 protected:
  Sound() {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    if (GetParam()) OpenSound();
  }
  ~Sound() override { CloseSound(); }
  World world;
};

TEST_P(Sound, PlayersKeepTheTimeOfTheirClip) {
  EXPECT_EQ(IsSoundOpen(), GetParam());
  const auto click = AudioClip::Load("audio/normal_click");
  const auto music = AudioClip::Load("audio/bgm_scene1");
  ASSERT_TRUE(click && music);
  EXPECT_GT(music->Length(), 60);

  auto* player = world.Make("player")->Add<AudioPlayer>();
  player->Play();
  EXPECT_FALSE(player->IsPlaying());
  player->SetClip(click);
  player->Play();
  world.Frame(click->Length() / 2);
  EXPECT_TRUE(player->IsPlaying());
  world.Frame(click->Length());
  EXPECT_FALSE(player->IsPlaying());

  player->loop = true;
  player->SetClip(music);
  player->Play();
  player->SetVolume(0.5f);
  player->SetClip(music);
  world.Frame(music->Length() + 3);
  EXPECT_NEAR(player->Position(), 3, 1e-6);
  player->SetClip(click);
  EXPECT_FALSE(player->IsPlaying());

  player->Play();
  player->GetObject().SetActive(false);
  EXPECT_FALSE(player->IsPlaying());
  player->Play();
  EXPECT_FALSE(player->IsPlaying());
}

TEST_P(Sound, MusicWaitsUntilTheLastOneHasFaded) {
  const auto first = AudioClip::Load("audio/bgm_scene1"), second = AudioClip::Load("audio/bgm_scene2");
  ASSERT_TRUE(first && second);
  auto* player = world.Make("player")->Add<AudioPlayer>();
  player->SetClip(first);
  player->Play();
  world.Frame(20);
  player->SetClip(second);
  player->SetVolume(1);
  player->Play(5);
  EXPECT_EQ(IsMusicFading(), GetParam());
  EXPECT_NEAR(player->Position(), 5, 1e-6);
  while (IsMusicFading()) SDL_Delay(1);
  EXPECT_FALSE(Mix_PlayingMusic());
  world.Frame(0.02);
  EXPECT_EQ(Mix_PlayingMusic(), GetParam());
  player->Stop();
  CloseSound();  // before the clips are gone
}

TEST_P(Sound, AnyNumberSoundsAtOnce) {
  const auto fanfare = AudioClip::Load("audio/scene_upgrade");
  ASSERT_TRUE(fanfare);
  auto* player = world.Make("player")->Add<AudioPlayer>();
  player->SetClip(fanfare);
  player->Play();
  for (int i = 0; i < 100; ++i) player->PlayOnce(*fanfare, 1);
  player->Stop();
  if (GetParam()) {
    int fading = 0;  // the one that was stopped
    for (int i = 0; i < Mix_AllocateChannels(-1); ++i) fading += Mix_FadingChannel(i) == MIX_FADING_OUT;
    EXPECT_EQ(Mix_Playing(-1) - fading, 100);
  }
  CloseSound();  // before the clip is gone
}

// Which of its takes sounds is seen from the memory that the mixer reads.
TEST_P(Sound, NoTakeIsHeardTwiceInARow) {
  const auto coin = AudioClip::Load("audio/get_coin");
  ASSERT_TRUE(coin);
  if (!GetParam()) return;
  auto* player = world.Make("player")->Add<AudioPlayer>();
  std::set<Mix_Chunk*> takes;
  for (Mix_Chunk* last = nullptr; const int channel : std::views::iota(0, 40)) {
    player->PlayOnce(*coin, 1);
    Mix_Chunk* take = Mix_GetChunk(channel);
    EXPECT_NE(take, last);
    takes.insert(last = take);
  }
  EXPECT_EQ(takes.size(), 5u);
  CloseSound();
}

TEST_P(Sound, BrokenFilesGiveNoClip) {
  const TemporaryResources resources;
  resources.Write("broken.ogg", "OggS\x01vorbis");
  EXPECT_FALSE(AudioClip::Load("broken"));
  EXPECT_FALSE(AudioClip::Load("missing"));
}

TEST(SoundDevice, IsMentionedOnceWhenItIsMissing) {
  const LogRecord log;
  setenv("SDL_AUDIODRIVER", "none of that name", 1);
  for (int i = 0; i < 3; ++i) OpenSound();
  EXPECT_FALSE(IsSoundOpen());
  EXPECT_EQ(log.lines.size(), 1u);
}

TEST(SoundDevice, LeavesTheWindowItsEventsWhenItIsMissing) {
  SDL_InitSubSystem(SDL_INIT_EVENTS);
  setenv("SDL_AUDIODRIVER", "none of that name", 1);
  OpenSound();
  EXPECT_NE(SDL_WasInit(SDL_INIT_EVENTS), 0u);
  SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

// The way to it that was there first may lead nowhere.
TEST(SoundDevice, IsFoundWhenItComesLater) {
  setenv("SDL_AUDIODRIVER", "disk", 1);
  setenv("SDL_DISKAUDIOFILE", "/no such folder/sound", 1);
  OpenSound();
  EXPECT_FALSE(IsSoundOpen());
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  while (!IsSoundOpen()) OpenSound();
  CloseSound();
}

// It waits for somebody at the other end of a pipe, and then writes into it although nobody empties it.
TEST(SoundDevice, IsNotWaitedForWhenItHangs) {
  const TemporaryFolder folder;
  const std::string name = folder.path / "sound";
  ASSERT_EQ(mkfifo(name.c_str(), 0600), 0);
  setenv("SDL_AUDIODRIVER", "disk", 1);
  setenv("SDL_DISKAUDIOFILE", name.c_str(), 1);
  OpenSound();
  EXPECT_FALSE(IsSoundOpen());
  const int pipe = open(name.c_str(), O_RDWR | O_NONBLOCK);
  while (!HasSoundAnswered()) SDL_Delay(10);
  OpenSound();
  const int openings = CountSoundOpenings();
  const auto isFull = [&] {
    pollfd state{pipe, POLLOUT, 0};
    return poll(&state, 1, 0) == 0;
  };
  while (!isFull()) SDL_Delay(10);
  SDL_Delay(100);  // it has more to say
  auto music = AudioClip::Load("audio/bgm_scene1");
  ASSERT_TRUE(music);
  Voice(*music, 1, true).Stop();
  PauseSound(true);
  CloseSound();
  EXPECT_TRUE(IsSoundOpen());
  music.reset();
  PauseSound(false);
  OpenSound();
  EXPECT_EQ(CountSoundOpenings(), openings);

  std::jthread listener([&](const std::stop_token& end) {
    for (char heard[4096]; !end.stop_requested();) {
      if (read(pipe, heard, sizeof heard) <= 0) SDL_Delay(1);
    }
  });
  while (IsSoundOpen()) CloseSound();
  listener.request_stop();
  listener.join();
  close(pipe);
}

INSTANTIATE_TEST_SUITE_P(Devices, Sound, testing::Bool(),
                         [](const auto& device) { return device.param ? "Device" : "Silence"; });

}  // namespace
}  // namespace engine
