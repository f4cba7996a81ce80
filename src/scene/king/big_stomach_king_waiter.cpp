#include "scene/king/big_stomach_king_waiter.h"

#include <fmt/format.h>

#include "data/constants/special_guest_module_config.h"
#include "engine/objects/object.h"
#include "framework/random_util.h"
#include "scene/staff/waiter.h"
#include "scene/store_scene_facade.h"
#include "shell/object_mgr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void BigStomachKingWaiter::Init(StoreSceneFacade& theFacade, const ItemConfig& takingItem) {
  const int sceneId = theFacade.GetSceneId();
  waiterTakingItem = takingItem;
  SkinInit(fmt::format("1000_{}_{}", RandomUtil::RandomInclude(1, Waiter::LOOKS), sceneId));
  moveSpeed = BigStomachKingModuleConfig::WAITER_MOVE_SPEED;
  hasWalkToLineUpPart = false;
  onWalkToLineUpPartCallback = nullptr;
  ShowKey(TextureMgr::instance->GetCarKeySprite(sceneId));
}

void BigStomachKingWaiter::DoServeDish() { ShowKey(nullptr); }

void BigStomachKingWaiter::ShowKey(Sprite* key) {
  dishLeft->SetSprite(key);
  dishRight->SetSprite(key);
}

// Goes on with the walk that plays, as each leg of a way would begin with a new first step.
void BigStomachKingWaiter::PlayWalkAnim() {
  if (aniCtrl->LatestAnimation() != GetAniName(AnimEnum::WALK)) ChangeAni(AnimEnum::WALK, LOOP, nullptr);
}

void BigStomachKingWaiter::Remove() {
  StopMovement();
  onWaiterRemove.Invoke();
  onWaiterRemove.RemoveAllListeners();
  ObjectMgr::instance->Free(this);
}

std::string BigStomachKingWaiter::GetAniName(AniFlow ani) const {
  return ani.As<AnimEnum>() == AnimEnum::STAND ? "stop_giftbox" : "walk_giftbox";
}

void BigStomachKingWaiter::FlipX(bool newFlipX) {
  PersonBase::FlipX(newFlipX);
  dishRight->GetObject().SetActive(newFlipX);
  dishLeft->GetObject().SetActive(!newFlipX);
}

void BigStomachKingWaiter::ResetSortLayer() {
  PersonBase::ResetSortLayer();
  dishLeft->sortingOrder = dishRight->sortingOrder = GetLayerOrder() + 1;
}

}  // namespace Tamber
