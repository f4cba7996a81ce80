#include "scene/exit/guest_leave_line_up_mgr.h"

#include <array>

#include "data/constants/store_scene_module_config.h"
#include "data/constants/table_module_config.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/staff_config.h"
#include "scene/exit/move_car.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_word_bubble_item.h"
#include "scene/order/order_data.h"
#include "services/ad_people_svr.h"
#include "services/car_svr.h"
#include "services/store_scene_svr.h"
#include "shell/object_mgr.h"

namespace Tamber {

void GuestLeaveLineUpMgr::Init() {
  if (waiter) PrepareWaiter(*waiter, WaiterTypeEnum::NORMAL_WAITER_LEAVE);
  for (Waiter* vip : vipWaiters) {
    PrepareWaiter(*vip, WaiterTypeEnum::BIG_STOMACH_KING_LEAVE);
    vip->FlipX(true);  // towards him whom they bow to
  }
}

void GuestLeaveLineUpMgr::PrepareWaiter(Waiter& leaveWaiter, WaiterTypeEnum type) {
  leaveWaiter.Init(facade, {}, type);
  leaveWaiter.canUpgrade = false;
  leaveWaiter.AniStand();
}

void GuestLeaveLineUpMgr::AddGuestInto(Guest* guest) {
  if (!guest || lineUpStandPoint.empty()) return;
  WalkTo(*guest, lineUpStandPoint.size() - 1);
  curShowLineUpGuestList.emplace_back(guest);
  UpdateShowingLineUpGuestPos();
}

// Everybody moves up, but for the one who is being seen off.
void GuestLeaveLineUpMgr::UpdateShowingLineUpGuestPos() {
  std::erase_if(curShowLineUpGuestList, [](const Ref<Guest>& guest) { return !guest; });
  constexpr float CLOSE = 0.1f;
  const std::size_t count = std::min(curShowLineUpGuestList.size(), lineUpStandPoint.size());
  for (std::size_t i = guestIsLeaving ? 1 : 0; i < count; ++i) {
    Guest& guest = *curShowLineUpGuestList[i];
    const Vec2 way = Vec2(lineUpStandPoint[i]->Position()) - Vec2(guest.personUI->Position());
    if (way.Length() >= CLOSE) {
      WalkTo(guest, i);
    } else if (i == 0) {
      ReleaseSoon();
    }
  }
}

void GuestLeaveLineUpMgr::WalkTo(Guest& guest, std::size_t place) {
  guest.AniWalk(PersonBase::LOOP, nullptr);
  guest.MoveTo(lineUpStandPoint[place]->Position(), [this, &guest, place] {
    guest.AniStand(PersonBase::LOOP, nullptr);
    if (place == 0) ReleaseSoon();
  });
}

void GuestLeaveLineUpMgr::ReleaseSoon() {
  constexpr double SECONDS = 0.7;
  if (!guestIsLeaving && !release.IsRunning()) release = CallLater(SECONDS, [this] { ReleaseOneGuest(); });
}

void GuestLeaveLineUpMgr::ReleaseOneGuest() {
  release = {};
  if (curShowLineUpGuestList.empty() || !curShowLineUpGuestList.front()) return UpdateShowingLineUpGuestPos();
  Guest& guest = *curShowLineUpGuestList.front();
  guestIsLeaving = true;
  if (waiter) SayGoodbye(*waiter, WaiterConfigAccessor::INSTANCE->GetRandomWaiterGoodbyeTalkConfigList());
  if (GetSceneId() == StoreSceneModuleConfig::ROCKET_SCENE_ID) {
    GetInto(guest);
  } else {
    BringCar(guest);
  }
}

void GuestLeaveLineUpMgr::SayGoodbye(Waiter& leaveWaiter, const WaiterTalkConfig::ContentConfig* talk) {
  constexpr double SECONDS = 0.9;
  if (auto* bubble = ObjectMgr::instance->Get<GuestWordBubbleItem>()) {
    leaveWaiter.ShowWordBubble(bubble);
    bubble->Init(GetSceneId(), talk ? talk->content : "", false, WordsPlace::AT_RIM);
    leaveWaiter.CallLater(SECONDS, [&leaveWaiter] { leaveWaiter.RemoveWordBubble(); });
  }
  leaveWaiter.AniBow(1, [&leaveWaiter] { leaveWaiter.AniStand(); });
}

void GuestLeaveLineUpMgr::BringCar(Guest& guest) {
  // Cars that follow each other closely overlap in the order in which they came.
  constexpr std::array LEAVE_CAR_SORTING_LAYER_OFFSET{1, 2, 3};
  const int offset = LEAVE_CAR_SORTING_LAYER_OFFSET[offsetIndex++ % LEAVE_CAR_SORTING_LAYER_OFFSET.size()];
  const auto order = guest.orderData;
  const auto car = order ? CarSvr::INSTANCE->GetNormalCarData(GetSceneId(), order->item.id) : nullptr;
  const BaseCarConfig* config = car ? CarConfigAccessor::INSTANCE->GetCarConfig(car->dishId) : nullptr;
  auto* moveCar = config ? ObjectMgr::instance->Get<MoveCar>(&GetObject()) : nullptr;
  if (!moveCar) return GetInto(guest);
  // Of the longest only the front is seen while he gets in.
  const float length = TableModuleConfig::GetCarClickMaskSizeByStageId(config->arenaId).x;
  const Vec2 middle = Vec2(carFrontPoint->Position()) - Vec2{length / 2, 0};
  moveCar->Init(GetSceneId(), *config, config->GetStageId(car->level), middle, offset,
                [this, guest = Ref<Guest>(&guest)] {
                  if (guest) GetInto(*guest);
                });
}

void GuestLeaveLineUpMgr::GetInto(Guest& guest) {
  guest.AniWalk(PersonBase::LOOP, nullptr);
  guest.MoveTo(guestRealLeavePoint->Position(), [this, &guest] { OnGuestGone(&guest); });
}

void GuestLeaveLineUpMgr::OnGuestGone(Guest* guest) {
  std::erase(curShowLineUpGuestList, guest);
  if (GetSceneId() == StoreSceneSvr::INSTANCE->GetHighestLevelSceneId()) {
    AdPeopleSvr::INSTANCE->AddTodayComeGuestCount();
  }
  guest->Remove();
  guestIsLeaving = false;
  UpdateShowingLineUpGuestPos();
}

void GuestLeaveLineUpMgr::VipWaitersGoodBye() {
  if (vipWaiters.empty()) return;
  SayGoodbye(*vipWaiters.front(), WaiterConfigAccessor::INSTANCE->GetRandomWaiterVipGoodbyeTalkConfigList());
  for (std::size_t i = 1; i < vipWaiters.size(); ++i) {
    Waiter* vip = vipWaiters[i];
    vip->AniBow(1, [vip] { vip->AniStand(); });
  }
}

}  // namespace Tamber
