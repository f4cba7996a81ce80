/*
 * Runs the queue at a showroom's entrance: time gathered by a tick each second and by taps on the
 * queue turns into guests, who leave when a seat is given to them. curLineUpGuestNum counts the
 * whole queue, while curShowLineUpGuestList holds those who have a figure at a stand point.
 * AddOneGuest raises the number and tries to add a figure; ReleaseOneGuest lowers it, sends the
 * first figure off and lets the rest move up. Events that change the pace recompute the interval
 * and the picture of automatic taps.
 */
#include "scene/entrance/guest_line_up_mgr.h"

#include <algorithm>

#include "app/analysis_mgr.h"
#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "app/game_views.h"
#include "data/constants/guest_module_config.h"
#include "data/constants/store_scene_module_config.h"
#include "data/constants/waiter_tips_module_config.h"
#include "effects/effect_mgr.h"
#include "engine/time/tween_functions.h"
#include "scene/entrance/information_desk.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_mgr.h"
#include "scene/person/person_speed_mgr.h"
#include "scene/store_scene_facade.h"
#include "services/ad_people_svr.h"
#include "services/global_buff_svr.h"
#include "services/hot_sell_svr.h"
#include "services/mall_svr.h"
#include "services/store_scene_svr.h"
#include "services/test_drive_svr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

namespace {

bool HasHelper() {
  return GlobalBuffSvr::INSTANCE->CheckBuffEnable(GlobalBuffTypeEnum::SECRETARY) ||
         MallSvr::INSTANCE->CheckHadAnyVip();
}

}  // namespace

void GuestLineUpMgr::Init() {
  queueClickMask->SetLayerOrder(SpriteSortOrderModuleConfig::LINE_UP_AREA);
  // The interval has to be known before AddEvent starts the tick and accepts taps, as both compare
  // against it.
  UpdateGuestUpgradeData();
  UpdateShowingLineUpGuestPos();
  FxState();
  AddEvent();
}

void GuestLineUpMgr::AddEvent() {
  CallEvery(1, 1, [this] { TaskToCreateGuest(); });
  queueClickMask->AddClickEvent(this, [this] { OnQueueClick(); });
  // All of these change the pace of the guests.
  const auto refresh = [this] {
    UpdateGuestUpgradeData();
    FxState();
  };
  facade->guestUpgradeEvent.AddListener(this, refresh);
  facade->onAllSkillFullStartLevel.AddListener(this, refresh);
  facade->onAllSkillFullEndLevel.AddListener(this, refresh);
  HotSellEventHolder::ON_HOT_SELL_STATE_CHANGE.AddListener(this, [refresh](bool) { refresh(); });
  GlobalBuffEventHolder::ON_BUFF_ENABLE.AddListener(this, [refresh](GlobalBuffTypeEnum) { refresh(); });
  GlobalBuffEventHolder::ON_BUFF_DISABLE.AddListener(this, [refresh](GlobalBuffTypeEnum) { refresh(); });
  MallEventHolder::ON_VIP_STATE_CHANGE.AddListener(this, [refresh](bool) { refresh(); });
}

// A helper sets one fixed interval for every showroom; otherwise it depends on this one. Time
// already gathered is kept, so a shorter interval may be reached at the very next tick.
void GuestLineUpMgr::UpdateGuestUpgradeData() {
  targetAccumulation = HasHelper()
                           ? WaiterADTipsModuleConfig::GUEST_LINE_UP_SPEED_UP_SPACE_MS
                           : PersonSpeedMgr::INSTANCE->GetLineUpGuestGenTimeSpace(facade->GetSceneId());
}

void GuestLineUpMgr::SetGuestCreateEnable(bool state) {
  // A counter and not a switch, so that several callers can hold the guests back independently:
  // after two calls with false it takes two with true to return to the same value.
  guestCreateEnable += state ? 1 : -1;
  FxState();
}

void GuestLineUpMgr::TaskToCreateGuest() {
  constexpr int TICK_MS = 1000;
  // While creation is off, the gathered time stands still and isn't lost.
  if (!IsGuestCreateEnable()) return;
  curAccumulation += TICK_MS;
  CheckIsEnoughTimeToAddOneGuest();
}

void GuestLineUpMgr::CheckIsEnoughTimeToAddOneGuest() {
  if (curAccumulation < targetAccumulation) return;
  // Any surplus is dropped: 10500 gathered of 10000 starts again from 0, not from 500. A full
  // queue uses up the time as well, so a place that becomes free later isn't filled from time
  // saved up before.
  curAccumulation = 0;
  if (!GetIsQueueFull()) AddOneGuest();
}

bool GuestLineUpMgr::GetIsQueueFull() const {
  return curLineUpGuestNum >= GuestLineUpModuleConfig::QUEUE_MAX_GUEST_NUM;
}

Guest* GuestLineUpMgr::AddOneGuest() {
  // Raised first, because TryAddOneShowGuest compares the figures with this number. The limit of
  // the queue isn't tested here; the timed path does that before it calls. The answer is null when
  // the new guest got no figure.
  ++curLineUpGuestNum;
  facade->guestLineUpCreateOneGuest.Invoke();
  return TryAddOneShowGuest();
}

Guest* GuestLineUpMgr::CreateOneGuestForTutorial() { return AddOneGuest(); }

void GuestLineUpMgr::CreateGuestForRecover(int count) {
  for (int i = 0; i < count; ++i) AddOneGuest();
}

void GuestLineUpMgr::OnQueueClick() {
  constexpr int PERCENT = 100;
  AnalysisMgr::SendUserBehaviorEvent("ClickGuestRefresh");
  // A tap adds a share of the current interval, so it helps equally at any pace: 10 percent of
  // 8000 ms would be 800 ms. Multiplying first matters for whole numbers, where 10 / 100 alone
  // gives 0.
  curAccumulation += targetAccumulation * GuestLineUpModuleConfig::CLICK_QUEUE_ADD_PERCENT / PERCENT;
  CheckIsEnoughTimeToAddOneGuest();
  for (Object* moved : {upBeltTs.Get(), bottomBeltTs.Get(), boardTs.Get()}) {
    if (!moved) continue;
    tween::Kill(moved, true);
    tween::PunchScale(moved, {0.1f, 0.1f, 0.1f}, 0.1f);
  }
  GuestLineUpEventHolder::ON_LINE_UP_GET_CLICK.Invoke();
  if (AudioMgr::instance) AudioMgr::instance->PlayEffect(AudioEffectEnum::NORMAL_CLICK, 1);
  EffectMgr::instance->PlayGuestLineUpClickEffect(GetPosition());
}

bool GuestLineUpMgr::IsAutoClicking() const {
  return IsGuestCreateEnable() && (HasHelper() || facade->skillFullLevelState);
}

// Shows taps on the board while somebody or something lets the guests come faster. They are only a picture.
void GuestLineUpMgr::FxState() {
  constexpr double SECOND_TAP = 0.2;
  // Acts only when the wanted state differs from the running one, so frequent refreshes neither
  // start a second task nor disturb the rhythm.
  if (IsAutoClicking() == fxTask.IsRunning()) return;
  if (fxTask.IsRunning()) return fxTask.Stop();
  const auto tap = [this] { EffectMgr::instance->PlayGuestLineUpClickEffect(GetPosition()); };
  fxTask = CallEvery(1, 1, [this, tap] {
    tap();
    // Asked anew at each beat: a helper makes it two taps a second, 0.2 seconds apart, and full
    // skills alone make it one, without restarting the task.
    if (HasHelper()) CallLater(SECOND_TAP, tap);
  });
}

Guest* GuestLineUpMgr::TryAddOneShowGuest() {
  Guest* guest = nullptr;
  const std::size_t shown = curShowLineUpGuestList.size();
  // A figure needs a free stand point and a guest who has none yet. With 5 points and 7 in the
  // queue, 5 are shown and nothing is added; after one leaves, 4 are shown of 6, and the next one
  // appears.
  if (shown < lineUpStandPoint.size() && shown < static_cast<std::size_t>(curLineUpGuestNum))
    guest = GenOneGuest();
  if (guest) {
    curShowLineUpGuestList.emplace_back(guest);
    // New figures start at the last stand point; the update below lets them walk up to their own.
    guest->SetPos(lineUpStandPoint.back()->Position());
  }
  UpdateShowingLineUpGuestPos();
  // Seats are sought last, when the guest is already in the list from which ReleaseOneGuest takes.
  if (guest) facade->guestMgr->TryAllotSeatToGuest();
  return guest;
}

Guest* GuestLineUpMgr::GenOneGuest() {
  const bool isNewest = GetSceneId() == StoreSceneSvr::INSTANCE->GetHighestLevelSceneId();
  // Test drives are for the highest showroom only, not while one is being opened, and only if the
  // service allows another such guest.
  const bool wantsTestDrive =
      isNewest && !gameViews.isOpeningShowroom() && TestDriveSvr::INSTANCE->CanCreateNewGuest();
  Guest* guest =
      wantsTestDrive ? facade->guestMgr->CreateTestDriveSmallGuest() : facade->guestMgr->CreateSmallGuest();
  if (!guest) return nullptr;
  // Reported after the null check, so that a guest who couldn't be created is never counted as
  // waiting.
  if (wantsTestDrive) TestDriveSvr::INSTANCE->GuestWaitInQueue();
  guest->SwitchState(GuestStateEnum::LINE_UP);
  guest->AniStand();
  return guest;
}

void GuestLineUpMgr::UpdateShowingLineUpGuestPos() {
  if (numText) numText->text = std::to_string(curLineUpGuestNum);
  // References to guests who no longer exist go first; the others then close the gap, since their
  // index decides their stand point.
  std::erase_if(curShowLineUpGuestList, [](const Ref<Guest>& guest) { return !guest; });
  constexpr float CLOSE = 0.1f;
  const std::size_t count = std::min(curShowLineUpGuestList.size(), lineUpStandPoint.size());
  for (std::size_t i = 0; i < count; ++i) {
    Guest& guest = *curShowLineUpGuestList[i];
    const Vec2 place = lineUpStandPoint[i]->Position();
    // Whoever is within 0.1 of the place stays as he is, so that repeated updates don't make
    // standing guests start walking again.
    if ((place - Vec2(guest.personUI->Position())).Length() < CLOSE) continue;
    guest.AniWalk();
    guest.MoveTo(place, [&guest] {
      guest.AniStand();
      guest.FlipX(false);
    });
  }
}

void GuestLineUpMgr::ReleaseOneGuest(Seat* seat) {
  std::erase_if(curShowLineUpGuestList, [](const Ref<Guest>& guest) { return !guest; });
  // With nobody to send or a busy desk, nothing changes: the number, the list and the seat stay as
  // they were.
  if (curShowLineUpGuestList.empty() || !facade->informationDesk->IsFree()) return;
  --curLineUpGuestNum;
  Guest& guest = *curShowLineUpGuestList.front();
  curShowLineUpGuestList.erase(curShowLineUpGuestList.begin());
  // In a hot sale guests go to their seat without a welcome at the desk, except those who can take
  // a test drive.
  if (HotSellSvr::INSTANCE->hotSelling && !guest.canTestDrive) {
    guest.ChooseSeat(seat, true);
  } else {
    guest.ChooseSeat(seat, false);
    facade->informationDesk->WelcomeGuest(&guest);
  }
  if (GetSceneId() == StoreSceneSvr::INSTANCE->GetHighestLevelSceneId()) {
    AdPeopleSvr::INSTANCE->AddTodayComeGuestCount();
  }
  // Called even if nobody new can appear, because it also moves the remaining guests up and renews
  // the number on display.
  TryAddOneShowGuest();
}

}  // namespace Tamber
