/*
 * Checks which analytics lines the game logs, how their data is written and which counts yield a
 * token. AnalysisMgr takes the player's facts from gameRules.describePlayer, and the tests judge
 * it by the recorded log alone, clearing the lines between steps so that old events don't mix with
 * new ones.
 */
#include "app/analysis_mgr.h"

#include <gmock/gmock.h>

#include "app/game_rules.h"
#include "engine/platform/log.h"
#include "framework/date_util.h"
#include "support/reported_events.h"

namespace Tamber {
namespace {

using testing::ElementsAre;

class Analysis : public testing::Test {
 protected:
  Analysis() {
    gameRules.describePlayer = [this] { return player; };
  }
  // The hook points at this fixture, so it has to go before player does.
  ~Analysis() override { gameRules = {}; }

  PlayerFacts player;
  LogRecord log;
};

TEST_F(Analysis, EventsTellWhatHappened) {
  AnalysisMgr::SendGameLoadEvent("EnterLoadingPage");
  EXPECT_TRUE(log.Has(R"(LogEvent=[GL_EnterLoadingPage], data=[{"registerDate":"0"}])"));
  player.firstLoginTimeMs = DateUtil::GetMillisecondByDateTime({2026, 3, 1, 8});
  AnalysisMgr::SendUserBehaviorEvent("ClickTest",
                                     {{"number", 3}, {"truth", true}, {"result", AdResultEnum::SHOW}});
  EXPECT_TRUE(log.Has(R"({"registerDate":"20260301","number":"3","truth":"True","result":"SHOW"})"));

  log.lines.clear();
  player.duringNewUserRegisterDay = true;
  AnalysisMgr::SendShowAdRewardBtnEvent("LuckyBag");
  // One showing is logged in total and by place, and on the day of registration both come again
  // with NU_ in front.
  EXPECT_THAT(ReportedEvents(log),
              ElementsAre("AD_SRB_All", "AD_SRB_LuckyBag", "NU_AD_SRB_All", "NU_AD_SRB_LuckyBag"));
  log.lines.clear();
  player.hadAnyVip = true;
  player.duringNewUserRegisterDay = false;
  AnalysisMgr::SendShowAdRewardBtnEvent("LuckyBag");
  AnalysisMgr::SendClickAdRewardBtnEvent("LuckyBag");
  EXPECT_THAT(ReportedEvents(log), ElementsAre("AD_CRB_All", "AD_CRB_LuckyBag"));
}

TEST_F(Analysis, OnlyMilestonesLeaveTheDevice) {
  for (int count = 1; count <= 30; ++count) AnalysisMgr::LogRewardAdCountEventToken(count);
  AnalysisMgr::LogSceneIdEventToken(10);
  // Scene 10 yields a token and 11 none, while an empty token is logged as default.
  AnalysisMgr::LogSceneIdEventToken(11);
  AnalysisMgr::LogEventToken("");
  std::string tokens;
  for (const std::string& line : log.lines) {
    const std::size_t start = line.find(".LogEventToken(");
    if (start != std::string::npos) tokens += line.substr(start + 14);
  }
  EXPECT_EQ(tokens, "(ac0005)(ac0010)(ac0020)(ac0030)(sc0010)(default)");
}

}  // namespace
}  // namespace Tamber
