#include "windows/bank/bank_daily_scene_profit_earning_item.h"

#include "app/analysis_mgr.h"
#include "data/constants/application_module_config.h"
#include "data/tables/bank_config.h"
#include "framework/localization_mgr.h"
#include "kit/fly_to_purse.h"
#include "services/bank_svr.h"
#include "services/user_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

constexpr int UNLOCK_SCENE_ID = BankConfigAccessor::DAILY_SCENE_PROFIT_EARNING_UNLOCK_SCENE_ID;
constexpr int LIMIT = BankConfigAccessor::DAILY_SCENE_PROFIT_EARNING_MINUTE_NUM_LIST.size();

}  // namespace

void BankDailySceneProfitEarningItem::RefreshView() {
  const int bought = BankSvr::INSTANCE->GetDailySceneProfitEarningBuyCount();
  const bool canHave = !IsLocked(UNLOCK_SCENE_ID) && bought < LIMIT;
  const int shown = canHave ? bought : LIMIT;  // what can't be had shows the last pack of the day
  const int cost = BankConfigAccessor::INSTANCE->GetDailySceneProfitEarningCostDiamondNum(shown);
  const int minutes = BankConfigAccessor::INSTANCE->GetDailySceneProfitEarningMinuteNum(shown);
  constexpr std::int64_t SECONDS = 60;
  itemNumText->SetNonLocalizationParam({std::to_string(minutes)});
  coins->SetText(BankSvr::INSTANCE->GetEarning(minutes * SECONDS)
                     .GetShowString(ApplicationModuleConfig::REWARD_VALUE_VALID_DIGIT));
  buyCostNumText->SetText(std::to_string(cost));
  ShowRest(*descText, LIMIT - bought, LIMIT, canHave);
  lockImg->SetActive(IsLocked(UNLOCK_SCENE_ID));
  SetCanBuy(canHave && UserSvr::INSTANCE->GetDiamond() >= cost);
}

void BankDailySceneProfitEarningItem::OnBuyBtnClick() {
  constexpr int COINS = 8;
  AnalysisMgr::SendUserBehaviorEvent("BankGetSceneProfitCoin",
                                     {{"num", BankSvr::INSTANCE->GetDailySceneProfitEarningBuyCount()}});
  if (ExplainLock(UNLOCK_SCENE_ID, "bank_earn_per_min_item_unlock_tip")) return;
  BigNumber earning;
  if (!BankSvr::INSTANCE->BuyDailySceneProfitEarning(earning)) return ShakeHead();
  FlyToPurse(ItemTypeEnum::COIN, *itemImg, COINS);
  AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_COIN, AudioMgr::DEFAULT_VOLUME);
  const std::string received =
      LocalizationMgr::INSTANCE->GetLocalizationText("bank_earn_per_min_item_get_tip");
  WindowMgr::instance->ShowTipsToast(received + " " + earning.GetShowString(), false, 2);
  RefreshView();
}

}  // namespace Tamber
