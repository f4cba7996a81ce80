/*
 * Moves a person along waypoints, one tween for each leg, and keeps facing, drawing order,
 * animation and word bubble in step with it. A path runs through WalkOn, where the end of one leg
 * starts the next; an animation runs through ChangeAni, whose action waits in aniCompleteAction
 * until the armature reports its end. Changes of speed act on the running tween or armature
 * through its time scale.
 */
#include "scene/person/person_base.h"

#include <cmath>

#include "engine/time/tween_functions.h"
#include "framework/skeleton_anim_util.h"
#include "framework/sorting_order_fixer.h"
#include "scene/guest/guest_word_bubble_item.h"

namespace Tamber {

void PersonBase::UIInit() {
  personUI = &GetObject();
  SetAniCtrl(GetObject().GetBelow<Armature>(true));
}

void PersonBase::SetAniCtrl(Armature* armature) {
  // Otherwise the end of an animation on the old armature would set off the action meant for the
  // new one.
  if (aniCtrl) aniCtrl->onComplete.RemoveListeners(this);
  aniCtrl = armature;
  if (aniCtrl) aniCtrl->onComplete.AddListener(this, &PersonBase::OnAniComplete);
}

void PersonBase::SkinInit(const std::string& skinKey) {
  const std::string name = GetSkinName(skinKey);
  if (!name.empty()) SetAniCtrl(SkeletonAnimUtil::ChangeSkin(aniCtrl, name, personUI, false));
}

void PersonBase::MoveTo(const PathPointList* pointList, Action complete) {
  // Copies the positions, so the walk does not depend on the list it was given. A null or empty
  // list calls `complete` at once.
  auto way = std::make_shared<std::vector<Vec2>>();
  if (pointList) {
    for (const PathPoint* point : *pointList) way->push_back(point->GetRanPos());
  }
  WalkOn(std::move(way), 0, std::move(complete));
}

void PersonBase::WalkOn(std::shared_ptr<const std::vector<Vec2>> way, std::size_t next, Action complete) {
  if (next >= way->size()) {
    if (complete) complete();
    return;
  }
  const Vec2 target = (*way)[next];
  // The lambda shares `way` and so keeps it alive between legs. Three positions make three legs,
  // and the call with next 3 runs `complete`.
  MoveTo(target, [=, this] { WalkOn(way, next + 1, complete); });
}

void PersonBase::MoveTo(Vec2 target, Action complete) {
  if (!personUI) return;
  const Vec2 place = personUI->Position();
  MoveTo(target, (target - place).Length(), std::move(complete), Ease::LINEAR);
}

void PersonBase::MoveTo(Vec2 target, float distance, Action complete, Ease ease) {
  if (!personUI) return;
  constexpr float LEVEL = 1e-4f, SAME_COLUMN = 0.01f;
  const Vec3 place = personUI->Position();
  ResetSortLayer();
  // Only a target more than 0.01 to the left gives false; straight up or down counts as right.
  FlipX(place.x - target.x <= SAME_COLUMN);
  StopMovement();
  // Kept because the length of the tween is fixed with this speed; ChangeMoveSpeed needs it for
  // its ratio.
  legSpeed = moveSpeed;
  // The distance sets only the time: 3 units at speed 2 take 1.5 seconds.
  moveTweener = tween::Move(personUI, {target.x, target.y}, distance / moveSpeed)
                    ->SetEase(ease)
                    ->SetTimeScale(flowSpeed)
                    ->OnComplete(std::move(complete));
  // The drawing order depends on y alone, so a level leg needs no update.
  if (std::abs(target.y - place.y) >= LEVEL) {
    moveTweener->OnFixedSteps()->OnUpdate([this] { ResetSortLayer(); });
  }
}

void PersonBase::StopMovement() {
  if (moveTweener) moveTweener->Kill();
  moveTweener = nullptr;
}

void PersonBase::Hop() {
  constexpr float HEIGHT = 0.14f, SECONDS = 0.3f;
  const bool isWalking = moveTweener && !moveTweener->IsOver();
  // The armature must sit on an object of its own, as the hop moves the figure and leaves personUI
  // in place. A second hop would take its landing place in mid-air.
  if (!aniCtrl || &aniCtrl->GetObject() == personUI || isWalking || (hop && !hop->IsOver())) return;
  Object* figure = &aniCtrl->GetObject();
  hop = tween::LocalJump(figure, figure->LocalPosition(), HEIGHT, 1, SECONDS);
}

void PersonBase::ShowWordBubble(GuestWordBubbleItem* bubble) {
  if (!bubble) return;
  // Must come before the assignment, as it clears bubbleItem.
  RemoveWordBubble();
  bubbleItem = bubble;
  bubble->GetObject().SetParent(personUI);
  bubble->GetObject().SetLocalPosition({});
  bubble->GetObject().SetLocalScale({1, 1, 1});
  bubble->onBubbleRemove.AddListener(this, [this] { bubbleItem = nullptr; });
}

void PersonBase::RemoveWordBubble() {
  if (bubbleItem) bubbleItem->Remove();
  bubbleItem = nullptr;
}

void PersonBase::ChangeMoveSpeed(float speed) {
  moveSpeed = speed;
  // A leg begun at 2 and changed to 3 runs at 1.5 times flowSpeed.
  if (moveTweener) moveTweener->SetTimeScale(flowSpeed * speed / legSpeed);
}

void PersonBase::FlipX(bool newFlipX) {
  if (aniCtrl) aniCtrl->flipX = newFlipX;
}

void PersonBase::ResetSortLayer() {
  if (aniCtrl && personUI) aniCtrl->sortingOrder = SortingOrderFixer::GetSortingOrder(personUI->Position().y);
}

void PersonBase::ChangeAni(AniFlow type, int playTime, Action action) {
  const std::string name = GetAniName(type);
  if (!aniCtrl || name.empty()) return;
  // Asked before Play, which would change the answer.
  const bool fade = !aniCtrl->LatestAnimation().empty();
  aniCompleteAction = std::move(action);
  aniCtrl->Play(name, playTime == LOOP ? 0 : playTime, fade);
  aniCtrl->timeScale = aniSpeed;
  takesTime = false;
}

void PersonBase::OnAniComplete() {
  // Emptied before the call, so that an action which starts another animation does not lose the
  // new action.
  if (const Action action = std::exchange(aniCompleteAction, nullptr)) action();
}

void PersonBase::AniState(bool state) { SkeletonAnimUtil::BoneAniState(aniCtrl, state); }

void PersonBase::UpdateAniSpeed(float speed) {
  aniSpeed = speed;
  // While takesTime holds, the speed is only stored; the next ChangeAni applies it.
  if (aniCtrl && !takesTime) aniCtrl->timeScale = speed;
}

void PersonBase::TakeTime() {
  takesTime = true;
  if (aniCtrl) aniCtrl->timeScale = 1;
}

}  // namespace Tamber
