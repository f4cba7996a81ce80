#pragma once

#include <memory>
#include <vector>

#include "data/enums/person_enums.h"
#include "scene/abstract_store_scene_component.h"
#include "scene/path/path_point.h"

namespace Tamber {

class BigStomachKing;
struct BigStomachKingOrderData;
class BigStomachKingWaiter;

// Waits on a rich guest in one showroom. Forty waiters come in from his side, wait in a short line beside his
// seat, bring him a key one after another and go out on the other side.
class BigStomachKingInSceneMgr : public AbstractStoreSceneComponent {
 public:
  COMPONENT(BigStomachKingInSceneMgr, AbstractStoreSceneComponent)

  BigStomachKing* TryToGenOneBigStomachKing(BigStomachKingAppearReasonEnum appearReasonEnum);
  void OnStomachKingSitAndWaitForEat();

 private:
  using Waiter = BigStomachKingWaiter;

  void StartService();
  void CalWaiterPath();
  void CalWaiterLineUpPointList();
  void LogWay() const;
  Waiter* GenOneWaiter(float offset);
  void UpdateAllWaiterPos();
  void StepUp(Waiter& waiter, std::size_t place);
  void Serve(Waiter& waiter);
  void Leave(Waiter& waiter);
  void CheckWaiterQueue();

  Ref<BigStomachKing> curStomachKing;
  std::shared_ptr<BigStomachKingOrderData> bigStomachKingOrderData;
  std::vector<Ref<Waiter>> curLineUpWaiterList;  // the one who serves next comes first
  std::vector<Ref<Waiter>> waiterList;           // all who are in the showroom
  PathPointList waiterEnterPointList, waiterLeavePointList;
  std::vector<Vec2> waiterLineUpPointList;  // its places, from the seat on
  Vec2 waiterAppearPos, waiterDisappearPos;
  int genWaiterNum = 0;  // who have come to this guest
};

}  // namespace Tamber
