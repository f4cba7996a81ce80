#include "windows/level_up_window.h"

#include "data/constants/ad_names.h"
#include "data/constants/application_module_config.h"
#include "data/constants/user_module_config.h"
#include "data/tables/user_level_config.h"
#include "kit/fly_to_purse.h"
#include "kit/show_later.h"
#include "services/user_svr.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void LevelUpWindow::OnCreate() {
  WindowBase::OnCreate();
  AdMgr::ShowBannerAd(BannerAdControlName::LEVEL_UP);
}

void LevelUpWindow::Init(int lv) {
  AudioMgr::instance->PlayEffect(AudioEffectEnum::USER_UPGRADE, AudioMgr::DEFAULT_VOLUME);
  newLevelNumber->SetText(std::to_string(lv));
  if (const UserLevelConfig* left = UserConfigAccessor::INSTANCE->GetUserLevelConfig(lv - 1)) {
    money = left->coin;
    moneyNumber->SetText("+" + money.GetShowString(ApplicationModuleConfig::REWARD_VALUE_VALID_DIGIT));
  }
  doubleBtn->SetMultiple(UserModuleConfig::LEVEL_UP_REWARD_MULTI);
  doubleBtn->GetObject().SetActive(UserModuleConfig::ShouldShowAdBtn(lv));
  ShowLater(*this, *getBtn);
}

void LevelUpWindow::ReceiveBonus() {
  const BigNumber bonus = money * (UserModuleConfig::LEVEL_UP_REWARD_MULTI - 1);
  UserSvr::INSTANCE->Earn(bonus, CoinIncreaseReasonEnum::LEVEL_UP_REWARD);
  CloseWithCoins(6);
}

void LevelUpWindow::CloseBtnClick() {
  Close();
  AdMgr::HideBannerAd(BannerAdControlName::LEVEL_UP);
}

void LevelUpWindow::CloseWithCoins(int flyingCoins) {
  CloseBtnClick();
  FlyToPurse(ItemTypeEnum::COIN, *moneyIcon, flyingCoins);
}

void LevelUpWindow::Remove() {
  WindowBase::Remove();
  AdMgr::ShowFullScreenAd(FullScreenAdControlName::CLOSE_LEVEL_UP);
}

}  // namespace Tamber
