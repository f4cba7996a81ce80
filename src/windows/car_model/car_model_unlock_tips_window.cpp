#include "windows/car_model/car_model_unlock_tips_window.h"

#include "engine/objects/template.h"
#include "shell/texture_mgr.h"

namespace Tamber {

namespace {

Sprite* GetIcon(CarModelObtainMethodEnum method) {
  using enum CarModelObtainMethodEnum;
  if (method == EXPLORE) return FindSprite("drawings/icons/explore");
  if (method == BANK_BUY) return FindSprite("drawings/icons/bank");
  if (method == HARASS_GUEST) return FindSprite("drawings/icons/harass_guest");
  return FindSprite("drawings/icons/sign_in");
}

}  // namespace

void CarModelUnlockTipsWindow::Init(const CarModelDetailConfig& config) {
  title->SetKeyWithParam(config.GetName());
  descriptionText->SetKeyWithParam(config.GetDescription());
  carModelImg->SetSprite(TextureMgr::instance->GetCarModelSprite(config.id));
  for (const CarModelObtainMethodEnum method : config.obtainMethodList) {
    const Object* place =
        Instantiate("Prefab/Window/CarModel/CarModelObtainMethod", modelObtainMethodTextParent);
    place->GetBelow<Image>()->SetSprite(GetIcon(method));
    place->GetBelow<LocalizationText>()->SetKeyWithParam(
        CarModelObtainMethodEnumExtension::GetMethodNameKey(method));
  }
}

}  // namespace Tamber
