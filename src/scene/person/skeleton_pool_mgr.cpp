#include "scene/person/skeleton_pool_mgr.h"

#include "engine/platform/log.h"
#include "engine/types/make_instance.h"
#include "framework/skeleton_anim_util.h"
#include "scene/store_scene_mgr.h"

template class engine::Instance<Tamber::SkeletonPoolMgr>;

namespace Tamber {

Armature* SkeletonPoolMgr::GetGuestItem(int guestId) {
  auto& idle = guestPool[guestId];
  while (!idle.empty()) {
    Armature* armature = idle.front();
    idle.pop_front();
    if (!armature) continue;  // it went with an earlier home scene
    armature->GetObject().SetActive(true);
    return armature;
  }
  Armature* made = SkeletonAnimUtil::Build(std::to_string(guestId), false, nullptr);
  if (!made) LogError("no armature for guest {0}", guestId);
  return made;
}

void SkeletonPoolMgr::RemoveGuestToPool(int guestId, Armature* armature) {
  if (!armature) return;
  armature->Stop();
  if (StoreSceneMgr::instance) armature->GetObject().SetParent(StoreSceneMgr::instance->personHolder);
  armature->GetObject().SetActive(false);
  guestPool[guestId].emplace_back(armature);
}

}  // namespace Tamber
