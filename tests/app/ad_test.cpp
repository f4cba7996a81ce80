/*
 * Drives reward, banner and full-screen ads through a simulated world and checks what the game
 * hears back, when game time and music stop, and which analytics events are logged. The fixture
 * feeds the game rule hooks and the ad callbacks into one list of words, so a test can compare
 * their order across both. A test asks for an ad, then either steps frames and ends the panel or
 * sends the text a native plugin would send, and compares that list or the events found in the
 * log.
 */
#include <gmock/gmock.h>

#include "app/ad_mgr.h"
#include "app/analysis_mgr.h"
#include "app/audio/audio_mgr.h"
#include "app/game_rules.h"
#include "app/refresh_mgr.h"
#include "engine/drawing/camera.h"
#include "engine/input/input.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/program/play_script.h"
#include "engine/time/game_time.h"
#include "engine/types/instance.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "engine/ui/touch_system.h"
#include "framework/date_util.h"
#include "framework/plugins/max_ad_mgr.h"
#include "framework/plugins/reward_ad_panel.h"

namespace Tamber {
namespace {

using testing::ElementsAre;

// The rules, input, touch state, ad stamp and instances used here are global and outlive a test,
// so the destructor puts them back. The hooks also point at this fixture and must not remain once
// it is gone.
class Ads : public testing::Test {
 protected:
  Ads() {
    world.Make("clock")->Add<RefreshMgr>();
    Instantiate("Prefab/WindowMgr");
    audio = Instantiate<AudioMgr>("Prefab/Audio/AudioMgr");
    // Reads player at the time of the call, so a test may change the facts after the setup and the
    // next question sees them.
    gameRules.describePlayer = [this] { return player; };
    gameRules.onAdClick = Say("click");
    gameRules.onAdShow = Say("show");
    gameRules.onAdWatched = Say("watched");
    gameRules.onFullScreenAdShow = [this](const std::string& position) {
      said.push_back("shown at " + position);
    };
  }
  ~Ads() override {
    gameRules = {};
    input = {};
    touchSystem.Clear();
    AdMgr::lastPauseAppAdShowTimeMs = 0;
    ForgetInstances();
  }
  // The word is captured by value because the returned function outlives this call.
  std::function<void()> Say(const std::string& what) {
    return [this, what] { said.push_back(what); };
  }
  AdMgr::Callback SayResult() {
    return [this](AdResultEnum result) { said.push_back(NameOf(result)); };
  }
  void Ask() { AdMgr::ShowRewardAd("LuckyBag", "LuckyBag", Say("success"), Say("skip"), Say("failed")); }
  // Plays the native side, which reaches the game by object and method name. A false from
  // SendMessage counts as a failure of the test.
  void Answer(const char* method, const char* text) {
    EXPECT_TRUE(world.SendMessage("MaxAdMgr", method, text));
  }
  // Throws when no panel is open, so frames must have run after Ask.
  RewardAdPanel* Panel() { return world.FindAll<RewardAdPanel>().at(0); }
  std::vector<std::string> Events() const {
    std::vector<std::string> events;
    for (const std::string& line : log.lines) {
      const std::size_t start = line.find("LogEvent=[");
      // Skips the ten characters of the marker and stops before the bracket: LogEvent=[AD_PS_All]
      // gives AD_PS_All. This relies on no other closing bracket standing earlier in the line.
      if (start != std::string::npos) events.push_back(line.substr(start + 10, line.find(']') - start - 10));
    }
    return events;
  }

  World world;
  AudioMgr* audio = nullptr;
  PlayerFacts player;
  LogRecord log;
  std::vector<std::string> said;
};

TEST_F(Ads, TheGameStandsStillUntilAVideoIsOver) {
  const std::tuple<void (RewardAdPanel::*)(), std::vector<std::string>> cases[] = {
      {&RewardAdPanel::Watch, {"click", "show", "watched", "success"}},
      {&RewardAdPanel::Skip, {"click", "show", "skip"}},
      {&RewardAdPanel::Fail, {"click", "show", "failed"}}};
  audio->Init();
  // The panel is ended twice before the next frame. The second call must still find it, as it
  // leaves the world only with that frame, and the outcome must be heard just once.
  for (const auto& [end, outcome] : cases) {
    said.clear();
    Ask();
    // Asking alone does not stop the time; that happens in the frames that follow.
    EXPECT_EQ(gameTime.scale, 1);
    world.Frame(0.01);
    world.Frame(0.01);
    EXPECT_EQ(gameTime.scale, 0);
    EXPECT_FALSE(audio->bgmPlayer->IsPlaying());
    // Compared in whole seconds, since some milliseconds may pass between the stamp and this
    // reading.
    EXPECT_EQ(AdMgr::lastPauseAppAdShowTimeMs / 1000, DateUtil::GetCurMillisecond() / 1000);
    (Panel()->*end)();
    (Panel()->*end)();
    EXPECT_EQ(gameTime.scale, 1);
    EXPECT_TRUE(audio->bgmPlayer->IsPlaying());
    EXPECT_EQ(AdMgr::lastPauseAppAdShowTimeMs, 0) << "the next absence would earn nothing";
    EXPECT_EQ(said, outcome);
    world.Frame(0.01);
    EXPECT_TRUE(world.FindAll<RewardAdPanel>().empty());
  }
}

// One and the same point is tapped before, during and after the video, so the panel is the only
// difference. The button below must count 1, 1 and 2.
TEST_F(Ads, AVideoLiesAboveEverythingElse) {
  world.Make("camera")->Add<Camera>();
  Object* below = world.Make("below");
  below->Add<Image>();
  below->GetRect()->SetSize({750, 1334});
  int tapsBelow = 0;
  below->Add<Button>()->onClick.AddListener([&] { ++tapsBelow; });
  // Press and release come in together. Then input, touch and world advance in this order, so the
  // touches are worked out before the objects react to them, and the caller looks only after three
  // such rounds.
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
  world.Frame(0.1);
  tap(corner);
  EXPECT_EQ(tapsBelow, 1);
  // Both results are dereferenced unchecked, so the panel must already be visible, which the frame
  // after Ask sees to.
  tap(*FindOnScreen(*FindVisible("skip")));
  EXPECT_THAT(said, ElementsAre("click", "show", "skip"));
  tap(corner);
  EXPECT_EQ(tapsBelow, 2);
}

TEST_F(Ads, TheFirstOutcomeOfTheLatestVideoCounts) {
  Ask();
  // Replaces the request of the first Ask, whose callbacks are never heard. Its success callback
  // asks again while the answer is still being handled, and that third request must survive: the
  // later SKIP has to reach it.
  AdMgr::ShowRewardAd("Bank", "Bank", [this] {
    said.push_back("second");
    Ask();
  });
  // An empty or lower-case text is no outcome and leaves the request open for the real one.
  Answer("OnNativeRewardAdCallback", "");
  Answer("OnNativeRewardAdCallback", "play_success");
  Answer("OnNativeRewardAdCallback", "PLAY_SUCCESS*paid*twice");
  Answer("OnNativeRewardAdCallback", "SKIP");
  // The third request was ended by SKIP, so this late success runs no success callback. It is
  // still heard as watched and logged, with AD_RewardRepeatCB at the end.
  Answer("OnNativeRewardAdCallback", "PLAY_SUCCESS");
  EXPECT_THAT(said, ElementsAre("click", "click", "watched", "second", "click", "skip", "watched"));
  EXPECT_THAT(Events(),
              ElementsAre("AD_RewardRepeatShow", "AD_PS_All", "AD_PS_Bank", "AD_RewardPlaySuccess",
                          "AD_PS_All", "AD_PS_LuckyBag", "AD_RewardPlaySuccess", "AD_RewardRepeatCB"));
  // The closing brace in the pattern shows that the message ends at the second star: "twice" is
  // not part of it.
  EXPECT_TRUE(log.Has(R"("errMsg":"paid"})"));
}

// Both ads succeed at once, with no frame run and no MaxAdMgr found in the world.
TEST_F(Ads, WhoPaidNeedNotWatch) {
  player.hadAnyVip = true;
  Ask();
  AdMgr::ShowBannerAd("Bank", SayResult());
  EXPECT_THAT(said, ElementsAre("click", "watched", "success", "PLAY_SUCCESS"));
  EXPECT_FALSE(world.Find("MaxAdMgr"));
}

TEST_F(Ads, PlainAdsShowOnlyWhereTheyMay) {
  AdMgr::ShowBannerAd("Bank", SayResult());
  AdMgr::ShowFullScreenAd("CloseBank", SayResult());
  EXPECT_THAT(said, ElementsAre("PLAY_FAILED", "PLAY_FAILED"));
  said.clear();
  gameRules.canShowFullScreenAd = [](const std::string& position) { return position == "CloseBank"; };
  AdMgr::ShowFullScreenAd("CloseBank", SayResult());
  // The matcher without arguments demands an empty list: once the rule allows the position, the
  // request neither fails nor counts as shown until the native side answers.
  EXPECT_THAT(said, ElementsAre());
  Answer("OnNativeFullScreenAdCallback", "SHOW");
  Answer("OnNativeBannerAdCallback", "SHOW");
  EXPECT_THAT(said, ElementsAre("shown at CloseBank", "SHOW"));
}

TEST_F(Ads, EventsTellWhatHappened) {
  AnalysisMgr::SendGameLoadEvent("EnterLoadingPage");
  EXPECT_TRUE(log.Has(R"(LogEvent=[GL_EnterLoadingPage], data=[{"registerDate":"0"}])"));
  player.firstLoginTimeMs = DateUtil::GetMillisecondByDateTime({2026, 3, 1, 8});
  AnalysisMgr::SendUserBehaviorEvent("ClickTest",
                                     {{"number", 3}, {"truth", true}, {"result", AdResultEnum::SHOW}});
  // Values of different types end up as JSON strings: 3 as "3", true as "True" and the enum by its
  // name. The register date changes from 0 to the day of the first login.
  EXPECT_TRUE(log.Has(R"({"registerDate":"20260301","number":"3","truth":"True","result":"SHOW"})"));

  log.lines.clear();
  player.duringNewUserRegisterDay = true;
  AnalysisMgr::SendShowAdRewardBtnEvent("LuckyBag");
  EXPECT_THAT(Events(), ElementsAre("AD_SRB_All", "AD_SRB_LuckyBag", "NU_AD_SRB_All", "NU_AD_SRB_LuckyBag"));
  log.lines.clear();
  player.hadAnyVip = true;
  player.duringNewUserRegisterDay = false;
  AnalysisMgr::SendShowAdRewardBtnEvent("LuckyBag");
  AnalysisMgr::SendClickAdRewardBtnEvent("LuckyBag");
  // A player with hadAnyVip leaves no event for seeing the button, only for clicking it.
  EXPECT_THAT(Events(), ElementsAre("AD_CRB_All", "AD_CRB_LuckyBag"));
}

TEST_F(Ads, OnlyMilestonesLeaveTheDevice) {
  // Of the counts 1 to 30 only 5, 10, 20 and 30 give a token; 15 and 25 do not.
  for (int count = 1; count <= 30; ++count) AnalysisMgr::LogRewardAdCountEventToken(count);
  AnalysisMgr::LogSceneIdEventToken(10);
  AnalysisMgr::LogSceneIdEventToken(11);
  AnalysisMgr::LogEventToken("");
  std::string tokens;
  for (const std::string& line : log.lines) {
    const std::size_t start = line.find(".LogEventToken(");
    // The marker has 15 characters. Skipping 14 keeps the opening bracket, so the tokens stay
    // apart when joined.
    if (start != std::string::npos) tokens += line.substr(start + 14);
  }
  EXPECT_EQ(tokens, "(ac0005)(ac0010)(ac0020)(ac0030)(sc0010)(default)");
}

}  // namespace
}  // namespace Tamber
