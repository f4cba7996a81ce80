#include "services/praise_svr.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/events/user_events.h"
#include "data/constants/application_module_config.h"
#include "data/constants/hot_sell_module_config.h"
#include "data/tables/praise_config.h"
#include "engine/types/make_instance.h"
#include "framework/date_util.h"
#include "framework/random_util.h"
#include "services/collectible_timer.h"
#include "services/damaged_record.h"
#include "services/store_scene_earning_svr.h"

template class engine::Instance<Tamber::PraiseSvr>;

namespace Tamber {

namespace {

const PraiseConfigAccessor& Table() { return *PraiseConfigAccessor::INSTANCE; }

CollectibleTimer PraiseTimer(PraiseData& data) {
  return {data.hadInitPraiseCreate, data.praiseCreateInterval, data.praiseCreateIntervalRange};
}

}  // namespace

void PraiseSvr::CreateData() {
  data.praiseId = 1;
  data.needPraise = Table().GetFirstNeedPraiseCount();
}

void PraiseSvr::AfterLoad() {
  ClampToRange("needPraise", data.needPraise, 1,
               Table().GetNeedPraiseCountByOpenBoxCount(Table().GetMaxOpenBoxCountDaily()));
  ClampToRange("curPraise", data.curPraise, 0, data.needPraise);
  PraiseTimer(data).Repair(PraiseModuleConfig::PRAISE_DEFAULT_INTERVAL);
  ClampToRange("todayOpenBoxCnt", data.todayOpenBoxCnt, 0);
  ClampToRange("hadNotGetFeatureDishCnt", data.hadNotGetFeatureDishCnt, 0);
  CheckToday();
}

void PraiseSvr::PostInit() { TimeFilterEventHolder::ON_DAY_CHANGE.AddListener(this, &PraiseSvr::CheckToday); }

void PraiseSvr::CheckToday() {
  if (!DateUtil::IsSameDay(DateUtil::GetCurMillisecond(), data.lastRefreshTimestampMs)) ResetDayOpenBoxCnt();
}

void PraiseSvr::ResetDayOpenBoxCnt() {
  data.todayOpenBoxCnt = 0;
  MarkSave();
}

// ---- Praise ----

bool PraiseSvr::IncreaseProgress(int cnt) {
  if (CheckBoxCountMax()) return false;
  data.lastGetPraiseTimeMap = DateUtil::GetCurMillisecond();
  int praise = data.curPraise;
  AddSaturating(praise, cnt, data.needPraise);
  SetPraise(praise);
  return true;
}

void PraiseSvr::SetPraise(int praise) {
  data.curPraise = praise;
  MarkSave();
  UserEventHolder::ON_PRAISE_CHANGE.Invoke(praise);
}

void PraiseSvr::RefreshCreateIntervalRange() {
  PraiseTimer(data).ShortenWhenIdle(
      data.lastGetPraiseTimeMap,
      {PraiseModuleConfig::PRAISE_DEFAULT_INTERVAL, PraiseModuleConfig::PRAISE_THREE_MINUTES_NOT_GET_INTERVAL,
       PraiseModuleConfig::PRAISE_THIRTY_MINUTES_NOT_GET_INTERVAL});
}

int PraiseSvr::RefreshPraiseCreateInterval(int ms) { return PraiseTimer(data).CountDown(ms); }

void PraiseSvr::RefreshCreateInterval() {
  PraiseTimer(data).Lengthen(PraiseModuleConfig::PRAISE_GET_ADD_TIME,
                             PraiseModuleConfig::PRAISE_DEFAULT_INTERVAL);
}

// ---- Boxes ----

bool PraiseSvr::CheckBoxCountMax() const { return data.todayOpenBoxCnt >= Table().GetMaxOpenBoxCountDaily(); }

bool PraiseSvr::TryOpenPraiseBox() {
  if (!CheckCanOpenBox()) return false;
  ++data.praiseId;
  ++data.todayOpenBoxCnt;
  data.needPraise = Table().GetNeedPraiseCountByOpenBoxCount(data.todayOpenBoxCnt);
  data.lastRefreshTimestampMs = DateUtil::GetCurMillisecond();
  SetPraise(0);
  if (data.todayOpenBoxCnt <= 4) {
    AnalysisMgr::SendUserBehaviorEvent("OpenPraiseBox_" + std::to_string(data.todayOpenBoxCnt));
  }
  return true;
}

std::vector<ItemConfig> PraiseSvr::GetBoxReward() {
  std::vector<ItemConfig> rewards;
  bool hasCarModel = false;
  CarModelSvr::Pool pool = CarModelSvr::INSTANCE->GetAllCarModelRestNumberGroupByCarModelGroupId(
      CarModelObtainMethodEnum::BANK_BUY);
  for (int i = 0; i < Table().GetBoxRewardCount(); ++i) {
    const std::optional<ItemConfig> reward = DrawReward(pool);
    if (!reward) continue;
    if (reward->type == ItemTypeEnum::CAR_MODEL) {
      CarModelSvr::INSTANCE->ReduceCarModelRestNumber(reward->id, pool);
      hasCarModel = true;
    }
    ItemConfigExtensions::AddAndMergeSameItemNumber(rewards, *reward);
  }
  data.hadNotGetFeatureDishCnt = hasCarModel ? 0 : data.hadNotGetFeatureDishCnt + 1;
  MarkSave();
  LogInfo("Get box reward: [{0}]", JsonUtil::ToString(rewards));
  return rewards;
}

std::optional<ItemConfig> PraiseSvr::DrawReward(const CarModelSvr::Pool& pool) const {
  const std::vector<int> weights = GetRewardWeights(pool);
  LogInfo("RandomReward rewardPool: [{0}], randomWeightList: [{1}]", JsonUtil::ToString(pool),
          JsonUtil::ToString(weights));
  switch (RandomUtil::RandomIndexByWeight(weights)) {
    case 0:
      return ItemConfig{.type = ItemTypeEnum::COIN,
                        .number = StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerSecondEarning() *
                                  (data.todayOpenBoxCnt + 1) * Table().GetCoinProfitSecond()};
    case 1:
      return ItemConfig{.type = ItemTypeEnum::DIAMOND,
                        .number = Table().GetDiamondNumberByOpenBoxCount(data.todayOpenBoxCnt)};
    case 2: {
      const int id = CarModelSvr::INSTANCE->RandomCarModelForNormal(pool, Table().GetRandomDishWeightList());
      if (id < 0) return {};
      return ItemConfig{.type = ItemTypeEnum::CAR_MODEL, .id = id, .number = 1};
    }
    default:
      return {};
  }
}

// The weights of coins, diamonds and a car model. Each box without a model makes the next one more likely to
// hold one.
std::vector<int> PraiseSvr::GetRewardWeights(const CarModelSvr::Pool& pool) const {
  if (pool.empty()) return Table().GetExcludeFeatureDishRewardPercentList();
  const int boxes = std::min(data.hadNotGetFeatureDishCnt, 100);
  const int carModel = std::min(Table().GetDefaultAppearFeatureDishPercent() + 10 * boxes, 100);
  const int coin = std::max(Table().GetDefaultAppearCoinPercent() - 5 * boxes, 0);
  return {coin, std::max(100 - carModel - coin, 0), carModel};
}

void PraiseSvr::ResetOpenBoxNum() {
  if (!ApplicationModuleConfig::IsForDevelopers()) return;
  data.todayOpenBoxCnt = 0;
  SetPraise(data.curPraise);
}

void PraiseSvr::FillPraiseNum() {
  if (ApplicationModuleConfig::IsForDevelopers()) SetPraise(data.needPraise);
}

}  // namespace Tamber
