#pragma once

#include <vector>

#include "engine/text/world_text.h"
#include "framework/click_mask.h"
#include "scene/abstract_store_scene_component.h"

namespace Tamber {

class Guest;
struct Seat;

// The line outside. Guests come by themselves, and at once when the player taps the board; the first of them
// are seen.
class GuestLineUpMgr : public AbstractStoreSceneComponent {
 public:
  std::vector<Ref<Object>> lineUpStandPoint;  // the places of the line, the head first
  Ref<WorldText> numText;                     // how many wait
  Ref<ClickMask> queueClickMask;              // the board
  Ref<Object> upBeltTs, bottomBeltTs, boardTs;
  COMPONENT(GuestLineUpMgr, AbstractStoreSceneComponent, lineUpStandPoint, numText, queueClickMask, upBeltTs,
            bottomBeltTs, boardTs)

  void Init() override;

  bool IsGuestCreateEnable() const { return guestCreateEnable > 0; }
  void SetGuestCreateEnable(bool state);  // each off needs its own on
  void SwitchAutoGenGuestForTutorial(bool canGen) { SetGuestCreateEnable(canGen); }
  Guest* CreateOneGuestForTutorial();
  void CreateGuestForRecover(int count);

  bool GetIsQueueFull() const;
  bool IsEmpty() const { return curLineUpGuestNum == 0; }
  Vec2 GetPosition() const { return boardTs->Position(); }

  // The head of the line may go to that seat, by way of the information desk.
  void ReleaseOneGuest(Seat* seat);

 private:
  void AddEvent();
  void UpdateGuestUpgradeData();
  void TaskToCreateGuest();
  void CheckIsEnoughTimeToAddOneGuest();
  Guest* AddOneGuest();
  void OnQueueClick();
  Guest* TryAddOneShowGuest();
  Guest* GenOneGuest();
  void UpdateShowingLineUpGuestPos();
  void FxState();
  bool IsAutoClicking() const;

  std::vector<Ref<Guest>> curShowLineUpGuestList;
  int curLineUpGuestNum = 0;
  int targetAccumulation = 1000;  // milliseconds between two guests
  int curAccumulation = 0;
  int guestCreateEnable = 1;
  RoutineHandle fxTask;
};

}  // namespace Tamber
