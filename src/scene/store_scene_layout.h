#pragma once

#include "scene/decorate/scene_decorate_mgr.h"
#include "scene/entrance/guest_line_up_mgr.h"
#include "scene/entrance/information_desk.h"
#include "scene/exit/guest_leave_line_up_mgr.h"
#include "scene/kitchen/kitchen_mgr.h"
#include "scene/path/store_scene_path_mgr.h"
#include "scene/staff/waiter_line_up_mgr.h"
#include "scene/store_scene_parts.h"
#include "scene/table/car_model_mgr.h"
#include "scene/table/table_mgr.h"
#include "scene/trouble/rights_protection_guest.h"

namespace Tamber {

// The top of a showroom's layout.
class StoreSceneLayout : public Component, public StoreSceneParts {
 public:
  COMPONENT(StoreSceneLayout, Component, storeScenePathMgr, tableMgr, kitchenMgr, guestLineUpMgr,
            guestLeaveLineUpMgr, informationDesk, waiterLineUpMgr, sceneDecorateMgr, carModelMgr,
            rightsProtectionGuest)
};

}  // namespace Tamber
