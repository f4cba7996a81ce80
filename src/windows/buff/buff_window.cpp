#include "windows/buff/buff_window.h"

#include "app/analysis_mgr.h"
#include "framework/localization_mgr.h"
#include "services/global_buff_svr.h"
#include "services/store_scene_svr.h"
#include "shell/share_mgr.h"

namespace Tamber {

void BuffWindow::OnStart() {
  const Boost boost = GetBoost();
  if (!StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(boost.function)) return Close();
  constexpr int MINUTE_MS = 60000;
  const std::string time =
      std::to_string(boost.ms / MINUTE_MS) + LocalizationMgr::INSTANCE->GetLocalizationText("common_minute");
  ShowTime(time);
  if (GlobalBuffSvr::INSTANCE->CheckBuffEnable(boost.type)) {
    for (Object* button : {rewardAdButton->adBtn.Get(), rewardAdButton->noAdBtn.Get()}) {
      button->GetBelow<LocalizationText>(true)->SetKeyAsText("+" + time);
    }
  }
  const bool isFree = !ShareMgr::CheckSupportShare() && boost.isFirstTimeFree &&
                      GlobalBuffSvr::INSTANCE->IsFirstEnable(boost.type);
  freeBtn->SetActive(isFree);
  rewardAdButton->GetObject().SetActive(!isFree);
  if (shareBtn) OfferToShare(boost);
}

void BuffWindow::OfferToShare(const Boost& boost) {
  const bool isOffered =
      ShareMgr::CheckSupportShare() && GlobalBuffSvr::INSTANCE->IsTodayFirstEnable(boost.type);
  shareBtn->SetActive(isOffered);
  if (isOffered) AnalysisMgr::SendShareShowEvent(boost.shareKey);
}

void BuffWindow::OnShareBtnClick() {
  const auto enable = [self = Ref(this)] {
    if (self) self->Enable();
  };
  ShareMgr::ShareDefault(GetBoost().shareKey, enable, {}, {}, shareBtn->Position());
}

void BuffWindow::Enable() {
  if (IsClosing()) return;
  GlobalBuffSvr::INSTANCE->EnableBuff(GetBoost().type, GetBoost().ms);
  Close();
}

}  // namespace Tamber
