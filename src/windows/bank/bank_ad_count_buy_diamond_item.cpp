#include "windows/bank/bank_ad_count_buy_diamond_item.h"

#include "app/analysis_mgr.h"
#include "app/refresh_mgr.h"
#include "data/tables/bank_config.h"
#include "engine/objects/object.h"
#include "kit/fly_to_purse.h"
#include "services/bank_svr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void BankAdCountBuyDiamondItem::RefreshView() {
  itemNumText->SetNonLocalizationParam({std::to_string(BankConfigAccessor::AD_COUNT_BUY_DIAMOND_GET_NUM)});
  const bool canBuy = BankSvr::INSTANCE->CheckAdCountCanBuyDiamond();
  SetCanBuy(canBuy);
  redDotImg->SetActive(canBuy);
  if (canBuy) return desc->SetKeyWithParam("bank_item_free_get_tip");
  const int missing =
      BankConfigAccessor::AD_COUNT_BUY_DIAMOND_COST_NUM - BankSvr::INSTANCE->GetResWatchAdCount();
  desc->SetKeyWithNonLocalizationParam("bank_item_watch_ad_tip", {std::to_string(missing)});
}

void BankAdCountBuyDiamondItem::OnBuyBtnClick() {
  constexpr int DIAMONDS = 5, SOUNDS = 3;
  constexpr float SOUND_DELAY = 0.3f, BETWEEN_SOUNDS = 0.1f;
  AnalysisMgr::SendUserBehaviorEvent("BankReceiveDiamond");
  if (!BankSvr::INSTANCE->AdCountBuyDiamond()) return ShakeHead();
  RefreshMgr::instance->DelayDo(SOUND_DELAY, [] {
    AudioMgr::instance->PlayRepeatEffect(AudioEffectEnum::GET_DIAMOND, SOUNDS, BETWEEN_SOUNDS,
                                         AudioMgr::DEFAULT_VOLUME);
  });
  FlyToPurse(ItemTypeEnum::DIAMOND, *itemImg, DIAMONDS);
  RefreshView();
}

}  // namespace Tamber
