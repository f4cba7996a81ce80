#include "scene/trouble/rights_protection_mgr.h"

#include "app/events/app_events.h"
#include "app/game_views.h"
#include "data/constants/special_guest_module_config.h"
#include "framework/random_util.h"
#include "scene/store_scene_mgr.h"
#include "services/global_buff_svr.h"
#include "services/store_scene_svr.h"

namespace Tamber {

using Config = RightsProtectionModuleConfig;

void RightsProtectionMgr::Init() {
  RefreshEventHolder::ON_MAIN_REFRESH_DATA.AddListener(this, &RightsProtectionMgr::OnMainRefresh);
}

void RightsProtectionMgr::OnMainRefresh(int ms) {
  if (nowGuest ||
      !StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::RIGHT_PROTECTION_GUEST)) {
    return;
  }
  if (curCdTimeAccumulationMs < Config::CD_MS) {
    curCdTimeAccumulationMs += ms;
    return;
  }
  curCdTimeAccumulationMs = 0;
  const bool hasSecretary = GlobalBuffSvr::INSTANCE->CheckBuffEnable(GlobalBuffTypeEnum::SECRETARY);
  if (hasSecretary || !gameViews.isPlayerThere()) return;
  if (RandomUtil::RandomInclude(0.0f, 1.0f) <= Config::GUEST_SHOW_PERCENT) ShowRightsProtectionGuest();
}

void RightsProtectionMgr::ShowRightsProtectionGuest() {
  const StoreSceneInner* showroom = StoreSceneMgr::instance->GetNewestInner();
  const StoreSceneFacade* facade = showroom->GetFacade();
  if (nowGuest || !facade || !facade->rightsProtectionGuest) return;
  nowGuest = facade->rightsProtectionGuest;
  nowGuest->Init(showroom->SceneId());
}

void RightsProtectionMgr::HideRightsProtectionGuest() {
  if (nowGuest) nowGuest->Leave();
  nowGuest = nullptr;
}

}  // namespace Tamber
