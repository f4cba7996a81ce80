#include "windows/bank/bank_upgrade_item.h"

#include "app/analysis_mgr.h"
#include "data/constants/hot_sell_module_config.h"
#include "data/constants/offline_earning_module_config.h"
#include "data/constants/reward_coin_module_config.h"
#include "engine/time/tween_functions.h"
#include "services/ad_people_svr.h"
#include "services/explore_svr.h"
#include "services/hot_sell_svr.h"
#include "services/offline_earning_svr.h"
#include "services/user_svr.h"

namespace Tamber {

void BankUpgradeItem::RefreshView() {
  const BankUpgrade& offer = GetUpgrade();
  const int level = offer.getLevel();
  const float value = offer.getValue(level);
  const bool isFull = offer.reachMax();
  curMaxEffectTimeText->SetNonLocalizationParam({fmt::format("{}", value)});
  diamondImg->SetActive(!isFull);
  buyCostNumText->GetObject().SetActive(!isFull);
  fullLevelText->SetActive(isFull);
  lockImg->SetActive(IsLocked(offer.unlockSceneId));
  if (isFull) {
    SetCanBuy(false);
    return itemNumText->SetKeyWithParam("common_level_full");
  }
  const int cost = offer.getCostDiamond(level);
  itemNumText->SetKeyWithNonLocalizationParam(offer.gainText,
                                              {fmt::format("{}", offer.getValue(level + 1) - value)});
  buyCostNumText->SetText(std::to_string(cost));
  SetCanBuy(!IsLocked(offer.unlockSceneId) && UserSvr::INSTANCE->GetDiamond() >= cost);
}

void BankUpgradeItem::OnBuyBtnClick() {
  const BankUpgrade& offer = GetUpgrade();
  if (ExplainLock(offer.unlockSceneId, offer.unlockTip)) return;
  if (offer.upgrade()) {
    Object& value = curMaxEffectTimeText->GetObject();
    tween::Kill(&value);
    value.SetLocalScale({1, 1, 1});
    tween::PunchScale(&value, {0.5f, 0.5f, 0.5f}, 0.5f, 1, 1);
    RefreshView();
  } else {
    ShakeHead();
  }
  AnalysisMgr::SendUserBehaviorEvent(offer.event, {{"level", offer.getLevel()}});
}

// ---- The offers ----

const BankUpgrade& BankUpgradeAdPeopleRewardCoinItem::GetUpgrade() const {
  using Rules = AdPeopleModuleConfig;
  static const BankUpgrade OFFER = {
      .getLevel = [] { return AdPeopleSvr::INSTANCE->GetRewardCoinLevel(); },
      .getValue = [](int level) { return static_cast<float>(Rules::GetUpgradeRewardCoinProfit(level)); },
      .reachMax = [] { return AdPeopleSvr::INSTANCE->CheckRewardCoinLevelReachMax(); },
      .getCostDiamond = Rules::GetUpgradeRewardCoinCostDiamond,
      .upgrade = [] { return AdPeopleSvr::INSTANCE->UpgradeRewardCoinLevel(); },
      .gainText = "bank_item_add_coin_num",
      .event = "BankUpgradeAdPeopleRewardCoinItem",
      .unlockSceneId = Rules::UNLOCK_UPGRADE_REWARD_COIN_SCENE_ID,
      .unlockTip = "bank_ad_people_item_unlock_tip"};
  return OFFER;
}

const BankUpgrade& BankUpgradeExploreRewardCoinItem::GetUpgrade() const {
  using Rules = ExploreModuleConfig;
  static const BankUpgrade OFFER = {
      .getLevel = [] { return ExploreSvr::INSTANCE->GetRewardCoinLevel(); },
      .getValue = [](int level) { return static_cast<float>(Rules::GetUpgradeRewardCoinProfit(level)); },
      .reachMax = [] { return ExploreSvr::INSTANCE->CheckRewardCoinLevelReachMax(); },
      .getCostDiamond = Rules::GetUpgradeRewardCoinCostDiamond,
      .upgrade = [] { return ExploreSvr::INSTANCE->UpgradeRewardCoinLevel(); },
      .gainText = "bank_item_add_coin_num",
      .event = "BankUpgradeExploreRewardCoinItem",
      .unlockSceneId = Rules::UNLOCK_UPGRADE_REWARD_COIN_SCENE_ID,
      .unlockTip = "bank_explore_item_unlock_tip"};
  return OFFER;
}

const BankUpgrade& BankUpgradeHotSellDurationTimeItem::GetUpgrade() const {
  using Rules = HotSellModuleConfig;
  static const BankUpgrade OFFER = {
      .getLevel = [] { return HotSellSvr::INSTANCE->GetCurrentDurationTimeLevel(); },
      .getValue = [](int level) { return Rules::HOT_SELL_DURATION + Rules::GetUpgradeDurationTime(level); },
      .reachMax = [] { return HotSellSvr::INSTANCE->ReachMaxCurrentDurationTimeLevel(); },
      .getCostDiamond = Rules::GetUpgradeDurationTimeCostDiamond,
      .upgrade = [] { return HotSellSvr::INSTANCE->UpgradeDurationTimeLevel(); },
      .gainText = "bank_hot_sell_item_add_time",
      .event = "BankUpgradeHotSellDurationTime"};
  return OFFER;
}

const BankUpgrade& BankUpgradeOfflineMaxEffectTimeItem::GetUpgrade() const {
  using Rules = OfflineEarningModuleConfig;
  static const BankUpgrade OFFER = {
      .getLevel = [] { return OfflineEarningSvr::INSTANCE->GetOfflineMaxEffectTimeLevel(); },
      .getValue = Rules::GetOfflineMaxEffectHour,
      .reachMax = [] { return OfflineEarningSvr::INSTANCE->CheckOfflineMaxEffectTimeReachMaxLevel(); },
      .getCostDiamond = Rules::GetUpgradeOfflineMaxEffectTimeLevelCostDiamond,
      .upgrade = [] { return OfflineEarningSvr::INSTANCE->UpgradeOfflineMaxEffectTimeLevel(); },
      .gainText = "bank_offline_earn_item_current_add_time",
      .event = "BankUpgradeOfflineEarnTime"};
  return OFFER;
}

}  // namespace Tamber
