#pragma once

#include "data/tables/after_sell_config.h"
#include "engine/time/tween.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "kit/one_of.h"
#include "kit/price_button.h"
#include "windows/after_sell/after_sell_car.h"
#include "windows/after_sell/after_sell_demand_item_bubble.h"

namespace Tamber {
class AfterSellDemandItemInScene;
class AfterSellWindow;

// One lane of the workshop: shut behind its price, or open with an engineer, a guest and his car. It plays what
// the service tells, one state after the other, and hands the player's taps on.
class AfterSellCarLaneItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  // Shut
  Ref<OneOf> lockedView;  // the ways to open it
  Ref<LocalizationText> cantUnlockByLevelBtnText;
  Ref<PriceButton> unlockByCoinBtnAndBg;
  Ref<Image> bgImg;
  Sprite* repairBg = nullptr;
  Sprite* washBg = nullptr;

  // Open
  Ref<Object> unlockView;
  Ref<Object> carEnterPoint, carWaitAcceptPoint, carMiddleStopPoint, carStopToTakeGuestPoint, carExitPoint;
  Ref<Object> engineerStandPoint, engineerWorkPoint, guestStandPoint, guestTakeCarPoint;
  Ref<AfterSellCar> carParent;
  Ref<Armature> engineerDBAnim, guestDBAnim;
  Ref<AfterSellDemandItemBubble> demandItemBubble;
  Ref<Object> waitFinishOrderProgressBar;
  Ref<Image> waitFinishOrderProgressBarFillImg;
  Ref<Label> waitFinishOrderRestTimeText;
  Ref<Object> doneForToday;  // the engineer says that nobody comes any more
  Ref<LocalizationText> doneForTodayText;
  Ref<CanvasGroup> afterSellPayMoneyImg;
  Ref<Particles> repairCarEffect, washCarEffect;
  COMPONENT(AfterSellCarLaneItem, Component, lockedView, cantUnlockByLevelBtnText, unlockByCoinBtnAndBg,
            bgImg, repairBg, washBg, unlockView, carEnterPoint, carWaitAcceptPoint, carMiddleStopPoint,
            carStopToTakeGuestPoint, carExitPoint, engineerStandPoint, engineerWorkPoint, guestStandPoint,
            guestTakeCarPoint, carParent, engineerDBAnim, guestDBAnim, demandItemBubble,
            waitFinishOrderProgressBar, waitFinishOrderProgressBarFillImg, waitFinishOrderRestTimeText,
            doneForToday, doneForTodayText, afterSellPayMoneyImg, repairCarEffect, washCarEffect)
  METHODS(AfterSellCarLaneItem, OnCarClick, OnAfterSellPayMoneyClick, OnUnlockByCoinBtnClick, OnUnlockByAd)

  void Init(const AfterSellConfig::LaneConfig& carLaneConfig, AfterSellWindow* afterSellWindow);
  // Whoever stands in a low lane shrinks with it, so that no hat touches the ceiling.
  void SetHeight(float height);
  // The service has given it to this lane.
  void OnPickDemandItemInScene(const AfterSellDemandItemInScene& itemInScene);

 private:
  using State = AfterSellGuestStateEnum;

  void OnCarClick();
  void OnAfterSellPayMoneyClick();
  void SayWhatIsMissing();
  void OnUnlockByCoinBtnClick();
  void OnUnlockByAd();  // the advertisement has been watched

  void ShowLane();
  void ShowWayToUnlock();
  void ShowGuest(bool withLeadIn);

  // The states of a guest, each as it is seen.
  void ShowNobody();
  Routine WaitForAccept(bool withLeadIn);
  Routine Accept();
  void WaitForItems();
  Routine Work(bool withLeadIn);
  void AskForMoney(bool withLeadIn);
  Routine DriveOff();

  void DriveTo(const Object& point, float seconds, Ease ease);
  void SendEngineer(const Object& from, const Object& to, bool looksRight, std::function<void()> arrive);
  void LetEngineerRest();
  void StopWork();
  void CountDown();
  float GetShareDone(std::int64_t restMs) const;
  void ShowMoney();
  void SendMoneyHome();

  Ref<AfterSellWindow> parent;
  const AfterSellConfig::LaneConfig* laneConfig = nullptr;
  std::shared_ptr<AfterSellTotalData::GuestData> guestData;  // the service's own
  State curGuestDemandState{};                               // 0 before the first guest
  bool isMoving = false;                                     // the car; it takes no tap
  RoutineHandle story, countDown, moneyShake;
};

}  // namespace Tamber
