#include "scene/guest/small_dish_guest.h"

#include "framework/sorting_layer_enum.h"
#include "scene/guest/guest_mgr.h"
#include "scene/person/skeleton_pool_mgr.h"
#include "scene/store_scene_facade.h"

namespace Tamber {

bool SmallDishGuest::RealInit(StoreSceneFacade* curFacade, std::shared_ptr<SmallDishGuestData> guestData) {
  Init(curFacade, std::move(guestData));
  SetFlowState(facade->guestMgr->IsGuestFlowEnable());
  Armature* figure = SkeletonPoolMgr::INSTANCE->GetGuestItem(data->roleId);
  if (!figure) {
    Remove();
    return false;
  }
  figure->sortingLayer = SortingLayerEnumUtil::GetName(SortingLayerEnum::STORE_SCENE);
  figure->GetObject().SetParent(personUI);
  figure->GetObject().SetLocalPosition({});
  figure->GetObject().SetLocalScale({1, 1, 1});
  SetAniCtrl(figure);
  UpdateSpeed();
  return true;
}

void SmallDishGuest::Remove() {
  if (GetObject().IsDestroyed()) return;
  Guest::Remove();
  facade->guestMgr->SmallDishGuestRemove(this);
}

}  // namespace Tamber
