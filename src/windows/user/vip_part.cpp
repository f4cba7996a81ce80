#include "windows/user/vip_part.h"

#include "app/events/app_events.h"
#include "engine/objects/object.h"
#include "framework/localization_mgr.h"
#include "services/mall_svr.h"

namespace Tamber {

void VipPart::OnCreate() {
  GetObject().SetActive(MallSvr::INSTANCE->CheckHadAnyVip());
  Refresh();
  RefreshEventHolder::ON_MAIN_REFRESH_UI.AddListener(this, [this](int) { Refresh(); });
}

void VipPart::Refresh() {
  const std::string none = LocalizationMgr::INSTANCE->GetLocalizationText("vip_not_active");
  timeText->SetText(MallSvr::INSTANCE->GetVipResetTimeStr(none));
}

}  // namespace Tamber
