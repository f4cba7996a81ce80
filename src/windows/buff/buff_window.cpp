#include "windows/buff/buff_window.h"

#include "data/constants/feature_module_config.h"
#include "framework/localization_mgr.h"
#include "services/global_buff_svr.h"
#include "services/store_scene_svr.h"

namespace Tamber {

using Config = AdEnableBuffModuleConfig;

void BuffWindow::OnStart() {
  const Boost boost = GetBoost();
  if (!StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(boost.function)) return Close();
  const std::string time = std::to_string(Config::ENABLE_MINUTES) +
                           LocalizationMgr::INSTANCE->GetLocalizationText("common_minute");
  ShowTime(time);
  if (GlobalBuffSvr::INSTANCE->CheckBuffEnable(boost.type)) {
    for (Object* button : {rewardAdButton->adBtn.Get(), rewardAdButton->noAdBtn.Get()}) {
      button->GetBelow<LocalizationText>(true)->SetKeyAsText("+" + time);
    }
  }
  const bool isFree = boost.isFirstTimeFree && GlobalBuffSvr::INSTANCE->IsFirstEnable(boost.type);
  freeBtn->SetActive(isFree);
  rewardAdButton->GetObject().SetActive(!isFree);
}

void BuffWindow::Enable() {
  if (IsClosing()) return;
  GlobalBuffSvr::INSTANCE->EnableBuff(GetBoost().type, Config::ENABLE_TIME_MS);
  Close();
}

}  // namespace Tamber
