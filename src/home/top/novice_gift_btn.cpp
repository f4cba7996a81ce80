#include "home/top/novice_gift_btn.h"

#include "app/events/app_events.h"
#include "data/constants/feature_module_config.h"
#include "framework/date_util.h"
#include "services/novice_gift_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

using Config = NoviceGiftModuleConfig;

void NoviceGiftBtn::OnCreate() {
  instance = this;
  ShowNoviceTime();
  RefreshEventHolder::ON_MAIN_REFRESH_DATA.AddListener(this, &NoviceGiftBtn::CountDownShowNoviceBtn);
  RefreshEventHolder::ON_MAIN_REFRESH_UI.AddListener(this, &NoviceGiftBtn::ShowNoviceTime);
}

void NoviceGiftBtn::CountDownShowNoviceBtn(int ms) {
  if (!noviceCountDownEnable || NoviceGiftSvr::INSTANCE->GetHaveShow()) return;
  noviceGiftTime += ms;
  if (noviceGiftTime >= Config::SHOW_NEED_TIME_MS) ShowNoviceBtn();
}

void NoviceGiftBtn::ShowNoviceBtn() {
  if (NoviceGiftSvr::INSTANCE->GetHaveShow()) return;
  NoviceGiftSvr::INSTANCE->StartRestTime();
  NoviceGiftSvr::INSTANCE->NoviceGiftHaveShow();
  ShowNoviceTime();
}

void NoviceGiftBtn::ShowNoviceTime() {
  constexpr int SECOND_MS = 1000;
  const int rest = static_cast<int>(NoviceGiftSvr::INSTANCE->GetRestTime() / SECOND_MS);
  noviceGiftBtn->SetActive(rest >= 1);
  noviceGiftRestTime->SetText(DateUtil::ConvertSecond(rest));
  constexpr Color WHITE{1, 1, 1, 1}, RED{1, 0.42f, 0.38f, 1};
  noviceGiftRestTime->color = static_cast<float>(rest) > Config::CHANGE_TEXT_TO_RED_TIME ? WHITE : RED;
}

void NoviceGiftBtn::OnNoviceBtnClick() { Open("NoviceGiftWindow"); }

}  // namespace Tamber
