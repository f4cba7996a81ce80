#include "windows/car_model/car_model_unlock_tips_window.h"

#include "engine/objects/template.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void CarModelUnlockTipsWindow::Init(const CarModelDetailConfig& config) {
  title->SetKeyWithParam(config.GetName());
  descriptionText->SetKeyWithParam(config.GetDescription());
  carModelImg->SetSprite(TextureMgr::instance->GetCarModelSprite(config.id));
  for (const CarModelObtainMethodEnum method : config.obtainMethodList) {
    Instantiate<LocalizationText>("Prefab/Window/CarModel/CarModelObtainMethod", modelObtainMethodTextParent)
        ->SetKeyWithParam(CarModelObtainMethodEnumExtension::GetMethodNameKey(method));
  }
}

}  // namespace Tamber
