#include "app/init_ctrl.h"

#include "data/constants/application_module_config.h"
#include "engine/platform/application.h"
#include "engine/platform/log.h"

namespace Tamber::inline Scene {

void InitCtrl::OnCreate() { LogInfo("Init"); }

void InitCtrl::OnStart() {
  adviceObj->SetActive(ApplicationModuleConfig::GAME_ADVICE_TIPS_ENABLE);
  versionTxt->SetText(application.version);
  yearTipsObj->SetActive(ApplicationModuleConfig::AGE_TIPS_ENABLE);
  yearTipsNumText->SetText(std::to_string(ApplicationModuleConfig::YEAR_TIPS_NUM));
}

}  // namespace Tamber::inline Scene
