#include "scene/king/big_stomach_king_in_scene_mgr.h"

#include "data/constants/special_guest_module_config.h"
#include "engine/objects/object.h"
#include "engine/platform/log.h"
#include "scene/king/big_stomach_king.h"
#include "scene/king/big_stomach_king_waiter.h"
#include "scene/order/order_mgr.h"
#include "scene/path/store_scene_path_mgr.h"
#include "scene/store_scene_facade.h"
#include "scene/table/seat.h"
#include "shell/object_mgr.h"

namespace Tamber {

constexpr int PLACES = 4;  // in the line

BigStomachKing* BigStomachKingInSceneMgr::TryToGenOneBigStomachKing(
    BigStomachKingAppearReasonEnum appearReasonEnum) {
  genWaiterNum = 0;
  curStomachKing = ObjectMgr::instance->Get<BigStomachKing>(facade->guestHolder);
  if (!curStomachKing) return nullptr;
  bigStomachKingOrderData = facade->orderMgr->CreateOrderForBigStomachKing();
  bigStomachKingOrderData->bigStomachKing = curStomachKing;
  curStomachKing->Init(facade, bigStomachKingOrderData, appearReasonEnum);
  return curStomachKing;
}

void BigStomachKingInSceneMgr::OnStomachKingSitAndWaitForEat() {
  CallLater(1, [this] { StartService(); });
}

void BigStomachKingInSceneMgr::StartService() {
  constexpr float SPACE = 0.8f;
  CalWaiterPath();
  CalWaiterLineUpPointList();
  curLineUpWaiterList.clear();
  for (int i = 0; i < PLACES; ++i) GenOneWaiter(SPACE * static_cast<float>(i));
  UpdateAllWaiterPos();
}

// ---- Their ways ----

void BigStomachKingInSceneMgr::CalWaiterPath() {
  constexpr float OUT_OF_VIEW = 5;
  const StoreScenePathMgr& paths = *facade->storeScenePathMgr;
  const Seat& seat = *curStomachKing->GetSeat();
  const auto copy = [](const PathPointList* path) { return path ? *path : PathPointList(); };
  const auto height = [&](const PathPointList& path, bool atTheEnd) {
    if (path.empty()) return seat.WaiterPos().y;
    return (atTheEnd ? path.back() : path.front())->GetRanPos().y;
  };
  const float side = seat.GuestFlipX() ? OUT_OF_VIEW : -OUT_OF_VIEW;
  waiterEnterPointList =
      copy(paths.GetBigStomachKingWaiterEnterPath(seat.SeatIdInScene(), seat.GuestFlipX()));
  waiterLeavePointList =
      copy(paths.GetBigStomachKingWaiterLeavePath(seat.SeatIdInScene(), seat.GuestFlipX()));
  waiterAppearPos = {side, height(waiterEnterPointList, false)};
  waiterDisappearPos = {-side, height(waiterLeavePointList, true)};
}

// The line stands before the car, where everybody can see it, and reaches to the side from which they come.
void BigStomachKingInSceneMgr::CalWaiterLineUpPointList() {
  constexpr float FIRST = 0.1f, SPACE = 0.4f, BEFORE_THE_CAR = 0.5f;
  const Seat& seat = *curStomachKing->GetSeat();
  const float side = seat.GuestFlipX() ? 1 : -1;
  waiterLineUpPointList.clear();
  for (int i = 0; i < PLACES; ++i) {
    waiterLineUpPointList.push_back(
        {curStomachKing->GetWaiterPlace().x + side * (FIRST + SPACE * static_cast<float>(i)),
         seat.config.tablePos.y - BEFORE_THE_CAR});
  }
  LogWay();
  // Points of the way that lie behind the end of the line are left out, so that nobody walks past it and
  // back.
  const float end = waiterLineUpPointList.back().x;
  while (!waiterEnterPointList.empty() && (end - waiterEnterPointList.back()->GetRanPos().x) * side > 0) {
    waiterEnterPointList.pop_back();
  }
  LogWay();
}

void BigStomachKingInSceneMgr::LogWay() const {
  std::string way;
  for (const PathPoint* point : waiterEnterPointList) way += point->ToString();
  LogInfo("waiterEnterPointList:{0}, len:{1}", way, waiterEnterPointList.size());
}

// ---- The line ----

BigStomachKingWaiter* BigStomachKingInSceneMgr::GenOneWaiter(float offset) {
  auto* waiter = ObjectMgr::instance->Get<Waiter>(facade->waiterHolder);
  if (!waiter) return nullptr;
  ++genWaiterNum;
  waiter->Init(*facade, bigStomachKingOrderData->GetNextItem());
  waiter->onWaiterRemove.AddListener(this, [this, waiter] { std::erase(waiterList, waiter); });
  const float side = waiterAppearPos.x > 0 ? 1 : -1;
  waiter->GetObject().SetPosition(waiterAppearPos + Vec2{side * offset, 0});
  waiterList.emplace_back(waiter);
  curLineUpWaiterList.emplace_back(waiter);
  return waiter;
}

// Whoever is still on his way learns where he is to go when he has come.
void BigStomachKingInSceneMgr::UpdateAllWaiterPos() {
  for (std::size_t i = 0; i < curLineUpWaiterList.size(); ++i) {
    Waiter& waiter = *curLineUpWaiterList[i];
    const bool isUnderWay = waiter.onWalkToLineUpPartCallback != nullptr;
    waiter.onWalkToLineUpPartCallback = [=, this, &waiter] { StepUp(waiter, i); };
    if (waiter.hasWalkToLineUpPart) {
      waiter.onWalkToLineUpPartCallback();
    } else if (!isUnderWay) {
      waiter.PlayWalkAnim();
      waiter.MoveTo(&waiterEnterPointList, [&waiter] {
        waiter.hasWalkToLineUpPart = true;
        waiter.onWalkToLineUpPartCallback();
      });
    }
  }
}

void BigStomachKingInSceneMgr::StepUp(Waiter& waiter, std::size_t place) {
  waiter.PlayWalkAnim();
  waiter.MoveTo(waiterLineUpPointList[place], [=, this, &waiter] {
    if (place > 0) return waiter.PlayStandAnim();
    waiter.MoveTo(curStomachKing->GetWaiterPlace(), [this, &waiter] { Serve(waiter); });
  });
}

void BigStomachKingInSceneMgr::Serve(Waiter& waiter) {
  constexpr double SECONDS = 0.55;
  waiter.PlayStandAnim();
  waiter.FlipX(curStomachKing->GetSeat()->WaiterFlipX());
  curStomachKing->OnServeFirstDish();
  waiter.DoServeDish();
  CallLater(SECONDS, [this, &waiter] {
    curStomachKing->OnServeDish(waiter.GetWaiterTakingItem());
    Leave(waiter);
    curLineUpWaiterList.erase(curLineUpWaiterList.begin());
    CheckWaiterQueue();
  });
}

void BigStomachKingInSceneMgr::Leave(Waiter& waiter) {
  waiter.PlayWalkAnim();
  waiter.MoveTo(&waiterLeavePointList,
                [this, &waiter] { waiter.MoveTo(waiterDisappearPos, [&waiter] { waiter.Remove(); }); });
}

void BigStomachKingInSceneMgr::CheckWaiterQueue() {
  if (genWaiterNum < BigStomachKingModuleConfig::GEN_WAITER_NUM) GenOneWaiter(0);
  UpdateAllWaiterPos();
  if (curLineUpWaiterList.empty()) curStomachKing->EatComplete();
}

}  // namespace Tamber
