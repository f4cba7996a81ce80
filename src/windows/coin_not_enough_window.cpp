#include "windows/coin_not_enough_window.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "engine/platform/log.h"
#include "home/left_menu/left_menu_button_collection.h"
#include "home/right_menu/right_menu_button_collection.h"
#include "kit/fly_to_purse.h"
#include "services/item_not_enough_svr.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void CoinNotEnoughWindow::Init(BigNumber totalNeedCoin) {
  price = totalNeedCoin;
  const BigNumber lackCoin = price - UserSvr::INSTANCE->GetCoin();
  if (lackCoin <= BigNumber::ZERO) {
    LogError("lackCoin:{0} < 0", lackCoin.ToString());
    return Remove();
  }
  Refresh();
  RefreshEventHolder::ON_MAIN_REFRESH_UI.AddListener(this, &CoinNotEnoughWindow::Refresh);
  goToBankBtn->SetActive(HasWindow("BankWindow"));
  goToDoubleEarningBtn->SetActive(
      StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::DOUBLE_EARNING_BUFF));
  AnalysisMgr::SendUserBehaviorEvent("ShowCoinNotEnoughPage",
                                     {{"type", canGetLayout->IsSelfActive() ? "AD" : "NOT_AD"}});
}

// Whoever has earned the rest meanwhile may still take the gift.
void CoinNotEnoughWindow::Refresh() {
  const ItemNotEnoughSvr& sponsor = *ItemNotEnoughSvr::INSTANCE;
  const bool canGet = UserSvr::INSTANCE->GetCoin() >= price || sponsor.CheckNeedCoinNotTooMuch(price);
  canGetLayout->SetActive(canGet);
  canNotGetLayout->SetActive(!canGet);
  coinText->SetText(sponsor.GetCanReceiveCoin().GetShowString());
}

void CoinNotEnoughWindow::ReceiveCoin() {
  ItemNotEnoughSvr::INSTANCE->ReceiveCoin();
  AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_COIN, AudioMgr::DEFAULT_VOLUME);
  Close();
  FlyToPurse(ItemTypeEnum::COIN, *flyCoinStartTrans, 6);
}

void CoinNotEnoughWindow::OnClickGoToBankBtn() {
  LeftMenuButtonCollection::instance->UseBankBtn();
  AnalysisMgr::SendUserBehaviorEvent("CoinNotEnoughPageGoBank");
  Close();
}

void CoinNotEnoughWindow::OnClickGoToDoubleEarningBtn() {
  RightMenuButtonCollection::GetInstance()->UseDoubleEarningBtn();
  AnalysisMgr::SendUserBehaviorEvent("CoinNotEnoughPageGoDoubleEarn");
  Close();
}

}  // namespace Tamber
