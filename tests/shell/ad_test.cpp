#include <gmock/gmock.h>

#include "app/game_views.h"
#include "data/constants/application_module_config.h"
#include "data/tables/ad_config.h"
#include "engine/drawing/camera.h"
#include "engine/input/input.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/program/play_script.h"
#include "engine/time/game_time.h"
#include "engine/time/wall_clock.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "engine/ui/touch_system.h"
#include "framework/date_util.h"
#include "framework/plugins/max_ad_mgr.h"
#include "framework/plugins/reward_ad_panel.h"
#include "framework/res_config_path_config.h"
#include "services/ad_svr.h"
#include "services/test_game.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/mock_ad_mgr.h"
#include "support/reported_events.h"

namespace Tamber {
namespace {

using testing::ElementsAre;

class Ads : public testing::Test {
 protected:
  Ads() {
    Instantiate("Prefab/WindowMgr");
    audio = Instantiate<AudioMgr>("Prefab/Audio/AudioMgr");
  }
  ~Ads() override {
    gameViews = {};
    input = {};
    touchSystem.Clear();
    AdMgr::lastPauseAppAdShowTimeMs = 0;
  }
  std::function<void()> Say(const std::string& what) {
    return [this, what] { said.push_back(what); };
  }
  AdMgr::Callback SayResult() {
    return [this](AdResultEnum result) { said.push_back(NameOf(result)); };
  }
  void Ask() { AdMgr::ShowRewardAd("LuckyBag", "LuckyBag", Say("success"), Say("skip"), Say("failed")); }
  void Answer(const char* method, const char* text) {
    EXPECT_TRUE(world.SendMessage("MaxAdMgr", method, text));
  }
  RewardAdPanel* Panel() { return world.FindAll<RewardAdPanel>().at(0); }

  // How often a video was asked for, begun and watched to its end.
  static std::vector<int> Counted() {
    const AdTotalData& data = AdSvr::INSTANCE->data;
    return {data.totalClickCount, data.totalShowCount, data.totalPlaySuccessCount};
  }

  HeadlessGame game;
  World& world = World::Current();
  AudioMgr* audio = nullptr;
  LogRecord log;
  std::vector<std::string> said;
};

TEST_F(Ads, TheGameStandsStillUntilAVideoIsOver) {
  const std::tuple<void (RewardAdPanel::*)(), int, const char*, std::vector<int>> cases[] = {
      {&RewardAdPanel::Watch, 4, "success", {1, 1, 1}},
      {&RewardAdPanel::Skip, 3, "skip", {2, 2, 1}},
      {&RewardAdPanel::Skip, 4, "success", {3, 3, 2}},
      {&RewardAdPanel::Fail, 0, "failed", {4, 4, 2}}};
  audio->Init();
  for (const auto& [end, seconds, outcome, counted] : cases) {
    said.clear();
    Ask();
    EXPECT_EQ(gameTime.scale, 1);
    world.Frame(0.01);
    world.Frame(0.01);
    EXPECT_EQ(gameTime.scale, 0);
    EXPECT_FALSE(audio->bgmPlayer->IsPlaying());
    EXPECT_EQ(AdMgr::lastPauseAppAdShowTimeMs / 1000, DateUtil::GetCurMillisecond() / 1000);
    Panel()->Watch();
    EXPECT_EQ(gameTime.scale, 0) << "too early";
    world.Frame(seconds);
    (Panel()->*end)();
    (Panel()->*end)();
    EXPECT_EQ(gameTime.scale, 1);
    EXPECT_TRUE(audio->bgmPlayer->IsPlaying());
    EXPECT_EQ(AdMgr::lastPauseAppAdShowTimeMs, 0) << "the next absence would earn nothing";
    EXPECT_THAT(said, ElementsAre(outcome));
    EXPECT_EQ(Counted(), counted);
    world.Frame(0.01);
    EXPECT_TRUE(world.FindAll<RewardAdPanel>().empty());
  }
}

TEST_F(Ads, AVideoEndsAsWatchedWhenNobodyIsThere) {
  Ask();
  for (int i = 0; i < 13; ++i) world.Frame(1);
  EXPECT_THAT(said, ElementsAre());
  world.Frame(1.1);
  EXPECT_THAT(said, ElementsAre("success"));
  EXPECT_EQ(gameTime.scale, 1);
}

TEST_F(Ads, AVideoLiesAboveEverythingElse) {
  world.Make("camera")->Add<Camera>();
  Object* below = world.Make("below");
  below->Add<Image>();
  below->GetRect()->SetSize({750, 1334});
  int tapsBelow = 0;
  below->Add<Button>()->onClick.AddListener([&] { ++tapsBelow; });
  const auto tap = [&](Vec2 at) {
    input.Press(at);
    input.Release(at);
    for (int i = 0; i < 3; ++i) {
      input.BeginFrame();
      touchSystem.Frame();
      world.Frame(0.1);
    }
  };
  const Vec2 corner{20, 20};
  tap(corner);
  EXPECT_EQ(tapsBelow, 1);
  Ask();
  world.Frame(0.3);
  tap(corner);
  EXPECT_EQ(tapsBelow, 1);
  tap(*FindOnScreen(*FindVisible("skip")));
  EXPECT_THAT(said, ElementsAre("skip"));
  tap(corner);
  EXPECT_EQ(tapsBelow, 2);
}

TEST_F(Ads, TheFirstOutcomeOfTheLatestVideoCounts) {
  Ask();
  AdMgr::ShowRewardAd("Bank", "Bank", [this] {
    said.push_back("second");
    Ask();
  });
  Answer("OnNativeRewardAdCallback", "");
  Answer("OnNativeRewardAdCallback", "play_success");
  Answer("OnNativeRewardAdCallback", "PLAY_SUCCESS*paid*twice");
  Answer("OnNativeRewardAdCallback", "SKIP");
  Answer("OnNativeRewardAdCallback", "PLAY_SUCCESS");
  EXPECT_THAT(said, ElementsAre("second", "skip"));
  EXPECT_THAT(ReportedEvents(log),
              ElementsAre("AD_RewardRepeatShow", "AD_PS_All", "AD_PS_Bank", "AD_RewardPlaySuccess",
                          "AD_PS_All", "AD_PS_LuckyBag", "AD_RewardPlaySuccess", "AD_RewardRepeatCB"));
  EXPECT_TRUE(log.Has(R"("errMsg":"paid"})"));
}

TEST_F(Ads, DevelopersNeedNotWatch) {
  const auto environment = std::exchange(ApplicationModuleConfig::CUR_ENVIRONMENT, EnvironmentEnum::DEV);
  gameViews.isMockAdOn = [] { return true; };
  Ask();
  AdMgr::ShowBannerAd("Bank", SayResult());
  EXPECT_THAT(said, ElementsAre("success", "PLAY_SUCCESS"));
  EXPECT_THAT(Counted(), ElementsAre(1, 0, 1));
  EXPECT_FALSE(world.Find("MaxAdMgr"));
  ApplicationModuleConfig::CUR_ENVIRONMENT = environment;
}

TEST_F(Ads, WithoutANativeSideTheyCountAsWatchedAfterAMoment) {
  AdMgr::adMgr = MockAdMgr::GetInstance();
  Ask();
  world.Frame(0.4);
  EXPECT_THAT(said, ElementsAre());
  for (int i = 0; i < 17; ++i) world.Frame(0.1);
  EXPECT_THAT(said, ElementsAre("success"));
  EXPECT_THAT(Counted(), ElementsAre(1, 0, 1));
}

TEST_F(Ads, PlainAdsShowOnlyWhereTheyMay) {
  UseTable<AdControlConfigAccessor>(ResConfigPathConfig::AD_CONTROL,
                                    R"({"fullScreenAdControlDict":{"CloseBank":true},
                                        "fullScreenAdProtectMillisecondAfterLogin":60000,
                                        "fullScreenAdProtectMillisecondAfterPlayFullScreenAd":30000})");
  AdMgr::ShowFullScreenAd("CloseBank", SayResult());
  AdMgr::ShowBannerAd("Bank", SayResult());
  EXPECT_THAT(said, ElementsAre("PLAY_FAILED", "PLAY_FAILED")) << "not so soon after the start, nor anywhere";
  said.clear();
  wallClock.Step(600'000);
  AdMgr::ShowFullScreenAd("CloseBank", SayResult());
  EXPECT_THAT(said, ElementsAre());
  Answer("OnNativeFullScreenAdCallback", "SHOW");
  Answer("OnNativeBannerAdCallback", "SHOW");
  EXPECT_THAT(said, ElementsAre("SHOW"));
  AdMgr::ShowFullScreenAd("CloseBank", SayResult());
  EXPECT_THAT(said, ElementsAre("SHOW", "PLAY_FAILED")) << "not two in a row";
}

}  // namespace
}  // namespace Tamber
