#include "windows/buff/buff_window.h"

#include "app/analysis_mgr.h"
#include "data/tables/ad_config.h"
#include "framework/localization_mgr.h"
#include "services/ad_control_svr.h"
#include "services/global_buff_svr.h"
#include "services/store_scene_svr.h"
#include "shell/ad_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

constexpr int MINUTES = 15, MS_PER_MINUTE = 60000;

AnalysisMgr::Data ReportedData(bool tellsPosition) {
  if (!tellsPosition) return {};
  return {{"position", "Window"}};
}

}  // namespace

void BuffWindow::OnStart() {
  const Boost& boost = GetBoost();
  if (!StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(boost.function)) return Close();
  const std::string time =
      std::to_string(MINUTES) + LocalizationMgr::INSTANCE->GetLocalizationText("common_minute");
  ShowTime(time);
  if (GlobalBuffSvr::INSTANCE->CheckBuffEnable(boost.type)) {
    for (Object* button : {adBtn.Get(), cannotClickAdBtn.Get()}) {
      button->GetBelow<LocalizationText>(true)->SetKeyAsText("+" + time);
    }
  }
  const bool isFree = boost.isFirstTimeFree && GlobalBuffSvr::INSTANCE->IsFirstEnable(boost.type);
  const bool isBlocked = AdControlSvr::INSTANCE->CannotWatchRewardAd(boost.adName);
  acceptNoAdBtn->SetActive(isFree);
  adBtn->SetActive(!isFree && !isBlocked);
  cannotClickAdBtn->SetActive(!isFree && isBlocked);
  if (isFree) return;
  AnalysisMgr::LogEventToken(boost.shownToken);
  AnalysisMgr::SendShowAdRewardBtnEvent(boost.adName, ReportedData(boost.tellsPosition));
}

void BuffWindow::OnAdBtnClick() {
  const Boost& boost = GetBoost();
  if (AdControlSvr::INSTANCE->CannotWatchRewardAd(boost.adName)) return;
  AnalysisMgr::LogEventToken(boost.clickedToken);
  AnalysisMgr::SendClickAdRewardBtnEvent(boost.adName, ReportedData(boost.tellsPosition));
  AdMgr::ShowRewardAd(boost.adName, boost.adName, [self = Ref(this), name = boost.adName] {
    AdControlSvr::INSTANCE->AddRewardAdCount(name);
    if (self) self->Enable();
  });
}

void BuffWindow::OnCannotClickAdBtnClick() {
  WindowMgr::instance->ShowNormalToast(AdControlConfigAccessor::INSTANCE->GetNotWatchAdCountTip());
}

void BuffWindow::Enable() {
  if (IsClosing()) return;
  GlobalBuffSvr::INSTANCE->EnableBuff(GetBoost().type, MINUTES * MS_PER_MINUTE);
  Close();
}

}  // namespace Tamber
