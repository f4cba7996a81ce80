#pragma once

#include "engine/objects/tracked.h"
#include "framework/names.h"

namespace Tamber {

class CarModelMgr;
class GuestLeaveLineUpMgr;
class GuestLineUpMgr;
class InformationDesk;
class KitchenMgr;
class RightsProtectionGuest;
class SceneDecorateMgr;
class StoreScenePathMgr;
class TableMgr;
class WaiterLineUpMgr;

// The parts of a showroom that its layout places. The layout finds them by their names, and the hub of the
// showroom takes them over.
struct StoreSceneParts {
  Ref<StoreScenePathMgr> storeScenePathMgr;
  Ref<TableMgr> tableMgr;
  Ref<KitchenMgr> kitchenMgr;
  Ref<GuestLineUpMgr> guestLineUpMgr;
  Ref<GuestLeaveLineUpMgr> guestLeaveLineUpMgr;
  Ref<InformationDesk> informationDesk;
  Ref<WaiterLineUpMgr> waiterLineUpMgr;
  Ref<SceneDecorateMgr> sceneDecorateMgr;
  Ref<CarModelMgr> carModelMgr;
  Ref<RightsProtectionGuest> rightsProtectionGuest;  // between two visits he is switched off
};

}  // namespace Tamber
