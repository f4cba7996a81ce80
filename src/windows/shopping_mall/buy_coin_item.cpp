#include "windows/shopping_mall/buy_coin_item.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "engine/platform/log.h"
#include "framework/image_util.h"
#include "services/bank_svr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"
#include "windows/shopping_mall/shopping_get_item_window.h"

namespace Tamber {

void BuyCoinItem::Init(const BankCoinConfig& config) {
  constexpr int MS_PER_MINUTE = 60'000;
  pack = &config;
  ImageUtil::ImageSizeFit(coinImg, TextureMgr::instance->GetCoinSprite(config.icon));
  ShowCoins();
  RefreshEventHolder::ON_MAIN_REFRESH_UI.AddListener(this, &BuyCoinItem::ShowCoins);
  desc->SetKeyWithNonLocalizationParam(config.name,
                                       {std::to_string(config.earnCoinProfitTimeMs / MS_PER_MINUTE)});
  needDiamond->SetPrice(ItemTypeEnum::DIAMOND, config.costDiamond);
}

void BuyCoinItem::ShowCoins() {
  constexpr int MS_PER_SECOND = 1000;
  coins->SetText(BankSvr::INSTANCE->GetEarning(pack->earnCoinProfitTimeMs / MS_PER_SECOND).GetShowString(0));
}

void BuyCoinItem::DiamondBtnClick() {
  LogInfo("BankBuyCoinItemClick");
  AnalysisMgr::SendUserBehaviorEvent("UseDiamondExchangeCoin", {{"id", pack->id}});
  if (!needDiamond->CanPay()) return WindowMgr::instance->ShowDiamondNotEnoughToast();
  const BigNumber coin = BankSvr::INSTANCE->ExchangeCoin(pack->id);
  if (coin <= 0) return;
  WindowMgr::instance->Show<ShoppingGetItemWindow>(1)->Init({.type = ItemTypeEnum::COIN, .number = coin});
}

}  // namespace Tamber
