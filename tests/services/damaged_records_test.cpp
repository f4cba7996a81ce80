#include <gtest/gtest.h>

#include "data/tables/reputation_config.h"
#include "engine/platform/log.h"
#include "services/buff_svr.h"
#include "services/hot_sell_svr.h"
#include "services/praise_svr.h"
#include "services/reputation_svr.h"
#include "simulation/headless_game.h"

namespace Tamber {
namespace {

TEST(DamagedRecords, GiveNothingAwayAndLockNothing) {
  HeadlessGame game;
  const auto save = [](const char* key, const std::string& text) {
    LocalStorageMgr::INSTANCE->SaveStr(key, text);
  };
  save(StorageKeyConfig::HOT_SELL, R"({"needStar":-5,"hotSellDurationTimeLevel":-3})");
  save(StorageKeyConfig::PRAISE, R"({"needPraise":0,"todayOpenBoxCnt":-1000,"lastRefreshTimestampMs":)" +
                                     std::to_string(DateUtil::GetCurMillisecond()) + "}");
  save(StorageKeyConfig::REPUTATION, R"({"reputationValue":99999})");
  save(StorageKeyConfig::BUFF, R"({"buffMap":{"CHEF_SPEED_UP":null}})");
  game.Kill();
  const LogRecord log;
  game.Start();

  EXPECT_FALSE(HotSellSvr::INSTANCE->CanDoHotSell());
  HotSellSvr::INSTANCE->IncreaseProgress(1);
  EXPECT_TRUE(HotSellSvr::INSTANCE->CanDoHotSell());
  EXPECT_EQ(HotSellSvr::INSTANCE->GetCurrentDurationTimeLevel(), 0);
  EXPECT_FALSE(PraiseSvr::INSTANCE->CheckCanOpenBox());
  EXPECT_EQ(PraiseSvr::INSTANCE->GetTodayOpenCount(), 0);
  EXPECT_EQ(ReputationSvr::INSTANCE->GetCurrentReputationProfitAdditionPercent(),
            ReputationConfigAccessor::INSTANCE->GetMaxStageReputationValueConfig()->profitPercent);
  EXPECT_FALSE(BuffSvr::INSTANCE->CheckHadBuff(BuffTypeEnum::CHEF_SPEED_UP));
  for (const char* part :
       {"needStar:-5", "needPraise:0", "todayOpenBoxCnt:-1000", "reputation:99999", "buff:CHEF_SPEED_UP"}) {
    EXPECT_TRUE(log.Has(part)) << part;
  }
}

}  // namespace
}  // namespace Tamber
