/*
 * Shows or hides a showroom's decorations by what has been unlocked, and plays their arrival when
 * an unlock event names them. The base Init sets the facade, applies the saved state and then
 * listens; SceneDecorateItem prepares its skin and extra pieces before calling it. The shaking
 * arrival is a chain of callbacks: a short shift, the main piece's animation, then the extra
 * pieces, and last the caller's completion.
 */
#include "scene/decorate/scene_decorate_item.h"

#include "app/events/showroom_events.h"
#include "framework/skeleton_anim_util.h"
#include "scene/sequence/unlock_sequences.h"
#include "scene/store_scene_facade.h"
#include "services/guest_svr.h"

namespace Tamber {

using Config = DecorateItemAniModuleConfig;

void AbsSceneDecorateItem::Init(StoreSceneFacade* theFacade) {
  facade = theFacade;
  Show(GuestSvr::INSTANCE->CheckSceneDecoratePartUnlock(facade->GetSceneId(), partEnum));
  GuestEventHolder::ON_NEW_SCENE_DECORATE_PART_UNLOCK.AddListener(
      this, [this](int sceneId, SceneDecoratePartEnum part) {
        // The event carries both a showroom and a part, so each item has to pick out its own.
        if (sceneId == facade->GetSceneId() && part == partEnum) PlayUnlock();
      });
}

int AbsSceneDecorateItem::GetSceneId() const { return facade->GetSceneId(); }

void SceneDecorateItem::Init(StoreSceneFacade* theFacade) {
  const int sceneId = theFacade->GetSceneId();
  const std::string name = Config::GetArmatureName(sceneId, partEnum);
  if (!name.empty()) SkeletonAnimUtil::ChangeSkin(decorateAniCtrl, name, nullptr, false);
  if (!Config::CheckShouldShowExtendDecorate(sceneId, partEnum)) {
    // Hidden first and dropped from the list afterwards: once the list is empty nothing here
    // reaches these pieces, and the Show in the base Init can't bring them back.
    ShowExtendPart(false);
    extendAniCtrlList.clear();
  }
  AbsSceneDecorateItem::Init(theFacade);
  PlayStandAni();
}

void SceneDecorateItem::Show(bool state) {
  decorateAniCtrl->GetObject().SetActive(state);
  ShowExtendPart(state);
}

void SceneDecorateItem::ShowExtendPart(bool state) {
  for (Armature* piece : extendAniCtrlList) piece->GetObject().SetActive(state);
}

void SceneDecorateItem::Play(const char* animation, int playTime) {
  SkeletonAnimUtil::PlayAnim(decorateAniCtrl, animation, playTime);
}

void SceneDecorateItem::PlayUnlock() {
  UnlockSequences::PlaySceneDecorateUnlockEffect(*this, [self = Ref(this)] {
    // The item may be gone by the time the effect ends, hence the test of the reference before
    // use.
    if (self) self->PlayStandAni();
  });
}

void SceneDecorateItem::PlayShakeAni(int playTime, std::function<void()> complete) {
  static constexpr double SOON = 0.1;
  decorateAniCtrl->GetObject().SetActive(true);
  // This part has no shake; the caller is still told, at once, so that whatever waits for it goes
  // on.
  if (partEnum == SceneDecoratePartEnum::WELCOME_BALLOON_PEOPLE) return complete();
  Object& piece = decorateAniCtrl->GetObject();
  // The place is remembered before the shift, because the delayed step has to put the piece back
  // exactly there, 0.1 seconds later, before the shake begins.
  const Vec3 place = piece.LocalPosition();
  piece.SetLocalPosition(place + Config::GetDecorateUnlockOffsetPos(partEnum));
  CallLater(SOON, [=, this, complete = std::move(complete)] {
    decorateAniCtrl->GetObject().SetLocalPosition(place);
    SkeletonAnimUtil::PlayAnim(decorateAniCtrl, Config::SHAKE_ANI_NAME, playTime,
                               [=, this] { ShakeExtendPart(complete); });
  });
}

void SceneDecorateItem::ShakeExtendPart(std::function<void()> complete) {
  if (extendAniCtrlList.empty()) return complete();
  ShowExtendPart(true);
  for (Armature* piece : extendAniCtrlList) {
    // Only the first piece gets the callback, and the exchange leaves null for the rest: with
    // three pieces, complete still runs once, not three times.
    SkeletonAnimUtil::PlayAnim(piece, Config::SHAKE_ANI_NAME, 1, std::exchange(complete, nullptr));
  }
}

void SceneDecorateItemWithoutAni::PlayUnlock() {
  UnlockSequences::ShowWaiterUnlockEffect(
      GetObject().Position(), GetObject(),
      [self = Ref(this)] {
        if (self) self->Show(true);
      },
      nullptr);
}

}  // namespace Tamber
