#pragma once

#include <functional>
#include <string>

#include "data/constants/staff_module_config.h"
#include "engine/armature/armature.h"
#include "engine/objects/freeze.h"
#include "engine/time/tween.h"
#include "scene/path/path_point.h"

namespace Tamber {

class GuestWordBubbleItem;
struct Seat;

// A member of the enumeration in which a kind of person names its animations.
class AniFlow {
 public:
  template <class Enumeration>
  requires std::is_enum_v<Enumeration> AniFlow(Enumeration member) : number(static_cast<int>(member)) {}
  template <class Enumeration>
  Enumeration As() const {
    return static_cast<Enumeration>(number);
  }

 private:
  int number;
};

// Everybody in a showroom: walks from point to point, stands in front of what is farther up, turns to where
// he goes, and freezes in the middle of a step while the showroom stands still.
class PersonBase : public Component {
 public:
  using Action = std::function<void()>;
  static constexpr int LOOP = -1;  // a play time without end

  FIELDS_OF(PersonBase, Component)

  Ref<Object> personUI;  // what moves
  Ref<Armature> aniCtrl;
  float moveSpeed = PersonModuleConfig::PERSON_DEFAULT_MOVE_SPEED;  // changed with ChangeMoveSpeed
  float flowSpeed = PersonModuleConfig::NORMAL_SPEED_RATE;
  float aniSpeed = 1;

  virtual void UIInit();  // when the person comes alive
  void SkinInit(const std::string& skinKey);
  virtual void UpdateSpeed() {}
  void SetFlowState(bool state) { Freeze(GetObject(), !state); }

  // `complete` is called at the end of the way, at once if there is none. A new walk, or StopMovement, drops
  // the old one with its `complete`.
  void MoveTo(const PathPointList* pointList, Action complete);
  virtual void MoveTo(Vec2 target, Action complete);
  void MoveTo(Vec2 target, float distance, Action complete, Ease ease);
  void StopMovement();
  void Hop();  // for joy, unless he is on his way

  // What he says, over his head. New words take the place of earlier ones.
  void ShowWordBubble(GuestWordBubbleItem* bubble);
  void RemoveWordBubble();
  bool HadBubble() const { return bubbleItem; }

  virtual std::string GetAniName(AniFlow /*aniFlow*/) const { return {}; }
  virtual std::string GetSkinName(const std::string& /*skinKey*/) const { return {}; }
  virtual void FlipX(bool newFlipX);
  bool GetFlipX() const { return aniCtrl && aniCtrl->flipX; }
  virtual void ResetSortLayer();
  int GetLayerOrder() const { return aniCtrl ? aniCtrl->sortingOrder : 0; }

  // Plays that often, LOOP for ever, and then calls the action; one that still waits is dropped.
  virtual void ChangeAni(AniFlow type, int playTime, Action action);
  void RemoveAniEventListener() { aniCompleteAction = nullptr; }
  void AniState(bool state);
  void UpdateAniSpeed(float speed);

  void OnCreate() override { UIInit(); }

 protected:
  void SetAniCtrl(Armature* armature);  // whoever changes it does so here
  void ChangeMoveSpeed(float speed);    // also for the way that is left of the present leg
  void TakeTime();  // until the next animation: nobody waits quicker because he walks quicker

 private:
  void WalkOn(std::shared_ptr<const std::vector<Vec2>> way, std::size_t next, Action complete);
  void OnAniComplete();

  TweenHandle moveTweener, hop;
  float legSpeed = 2;  // with which the present leg began
  bool takesTime = false;
  Action aniCompleteAction;
  Ref<GuestWordBubbleItem> bubbleItem;
};

// Whoever can sit down at a car.
class GuestBase : public PersonBase {
 public:
  FIELDS_OF(GuestBase, PersonBase)
  bool wantsToBeSeen = false;  // takes no seat that buttons hide
  virtual void ChooseSeat(Seat* /*guestSeat*/, bool /*goToSeat*/) {}
};

}  // namespace Tamber
