#include "windows/level_up_window.h"

#include "data/constants/ad_names.h"
#include "data/constants/feature_module_config.h"
#include "data/constants/user_module_config.h"
#include "data/tables/user_level_config.h"
#include "effects/effect_mgr.h"
#include "engine/platform/log.h"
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
    moneyNumber->SetText("+" + money.GetShowString(3));
  }
  doubleBtn->SetActive(UserModuleConfig::ShouldShowAdBtn(lv));
  CallLater(
      UserModuleConfig::ShouldShowAdBtn(lv) ? DelayShowButtonModuleConfig::RECEIVE_BTN_COMMON_DELAY_TIME : 0,
      [this] {
        LogInfo("show getBtn btn");
        getBtn->SetActive(true);
      });
}

void LevelUpWindow::ReceiveBonus() {
  const BigNumber bonus = money * (UserModuleConfig::LEVEL_UP_REWARD_MULTI - 1);
  UserSvr::INSTANCE->Earn(bonus, CoinIncreaseReasonEnum::LEVEL_UP_REWARD);
  CloseWithCoins(6);
}

void LevelUpWindow::CloseWithCoins(int flyingCoins) {
  Close();
  AdMgr::HideBannerAd(BannerAdControlName::LEVEL_UP);
  EffectMgr::instance->PlayCoinFlyToBar(moneyIcon->Position(), flyingCoins, {}, FlyTypeEnum::UI_TO_UI,
                                        SortingLayerEnum::WINDOW_EFFECT);
}

void LevelUpWindow::Remove() {
  WindowBase::Remove();
  AdMgr::ShowFullScreenAd(FullScreenAdControlName::CLOSE_LEVEL_UP);
}

}  // namespace Tamber
