/*
 * Builds armatures on new objects and steers existing ones by passing requests on to the
 * component, which holds all the state. PlayAnim goes through PlayBoneAni and its checks when
 * there is no callback, and otherwise talks to the armature itself. The searches by key turn part
 * of a name into a full one, which GetAniLength relies on.
 */
#include "framework/skeleton_anim_util.h"

#include "engine/armature/armature.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"

namespace Quillon {

Armature* SkeletonAnimUtil::Build(const std::string& armatureName, bool isUI, Object* parent) {
  return Build(armatureName, {}, isUI, parent);
}

Armature* SkeletonAnimUtil::Build(const std::string& armatureName, const std::string& dataSetName, bool isUI,
                                  Object* parent) {
  // Looked up before the object is made, so that an unknown name leaves no empty object in the
  // world.
  const Figure* figure = FindFigure(armatureName, dataSetName);
  if (!figure) {
    LogError("can't build armature {0}: there is none of that name", armatureName);
    return nullptr;
  }
  Object* object = World::Current().Make(armatureName, parent);
  if (isUI) object->MakeRect();
  auto* armature = object->Add<Armature>();
  armature->Show(*figure);
  return armature;
}

Armature* SkeletonAnimUtil::ChangeSkin(Armature* oldBone, const std::string& armatureName, Object* parent,
                                       bool /*isUi*/) {
  // When that armature is shown already, or Show refuses the name, the parent stays unchanged too.
  if (!oldBone || oldBone->armature == armatureName || !oldBone->Show(armatureName)) return oldBone;
  if (parent && parent != oldBone->GetObject().GetParent()) oldBone->GetObject().SetParent(parent);
  return oldBone;
}

void SkeletonAnimUtil::PlayBoneAni(Armature* boneCom, const std::string& aniName, int playTime, bool rePlay,
                                   bool fadein) {
  // An unknown name is dropped here, so it doesn't disturb the animation that is running.
  if (!boneCom || !boneCom->IsActive() || !boneCom->HasAnimation(aniName)) return;
  // Without rePlay, an animation of that name that has already ended still starts again, as it is
  // no longer playing.
  if (!rePlay && boneCom->LatestAnimation() == aniName && boneCom->IsPlaying()) return;
  boneCom->Play(aniName, playTime, fadein);
}

void SkeletonAnimUtil::PlayAnim(Armature* armatureComponent, const std::string& animName, int playTimes,
                                std::function<void()> complete) {
  if (!armatureComponent) return;
  if (!complete) return PlayBoneAni(armatureComponent, animName, playTimes, true, true);
  // Registered before Play, so that the callback is in place however soon the animation completes.
  armatureComponent->CallWhenComplete(std::move(complete));
  if (armatureComponent->IsActive()) {
    armatureComponent->Play(animName, playTimes, true);
  } else {
    // An inactive armature is not played, so completion is requested instead and a caller who
    // waits for it can go on.
    armatureComponent->CompleteSoon();
  }
}

std::string SkeletonAnimUtil::GetAniByKey(const Armature* boneCom, const std::string& key) {
  std::string found;
  if (!boneCom) return found;
  for (const std::string& name : boneCom->AnimationNames()) {
    if (name == key) return name;
    // Each partial match replaces the one before, while an exact match returns at once. Among
    // "walk", "walk_fast" and "walk_slow", the key "walk" gives "walk" and "walk_" gives
    // "walk_slow".
    if (name.find(key) != std::string::npos) found = name;
  }
  return found;
}

std::string SkeletonAnimUtil::GetSkinByKey(const Armature* boneCom, const std::string& key) {
  if (!boneCom) return {};
  for (const std::string& name : boneCom->ArmatureNames()) {
    // An empty key is contained in every name, so it gives the first armature.
    if (name.find(key) != std::string::npos) return name;
  }
  return {};
}

float SkeletonAnimUtil::GetAniLength(const Armature* boneCom, const std::string& aniName) {
  if (!boneCom) return 0;
  // An empty name stands for the armature's own `animation`, used as it is. Other names go through
  // GetAniByKey, so part of a name is enough.
  return boneCom->GetDuration(aniName.empty() ? boneCom->animation : GetAniByKey(boneCom, aniName));
}

void SkeletonAnimUtil::ChangeSpeed(Armature* boneCom, float speed) {
  if (boneCom) boneCom->timeScale = speed;
}

void SkeletonAnimUtil::BoneAniState(Armature* boneCom, bool state) {
  if (!boneCom) return;
  if (state) {
    boneCom->Continue();
  } else {
    boneCom->Stop();
  }
}

void SkeletonAnimUtil::BoneSlotState(Armature* boneCom, const std::string& slotName, bool state) {
  if (boneCom) boneCom->SetPartVisible(slotName, state);
}

void SkeletonAnimUtil::SetLayerName(Armature* boneCom, const std::string& name) {
  if (boneCom) boneCom->sortingLayer = name;
}

void SkeletonAnimUtil::SetLayerOrder(Armature* boneCom, int idx) {
  if (boneCom) boneCom->sortingOrder = idx;
}

}  // namespace Quillon
