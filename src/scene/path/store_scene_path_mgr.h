#pragma once

#include "scene/abstract_store_scene_component.h"
#include "scene/path/floyd_path_finder.h"

namespace Tamber {

// The walkways of a showroom, and the way from anywhere to anywhere on them.
class StoreScenePathMgr : public AbstractStoreSceneComponent {
 public:
  Ref<Object> mainPathPointHolder, tableAroundPointHolder, keyPointHolder;
  Ref<PathPoint> guestCreatPoint, guestEnterPoint, guestLeavePoint, guestAngryLeavePoint, guestTestDrivePoint,
      bigStomachKingLeavePoint, waiterIdlePoint, getDishPoint;
  COMPONENT(StoreScenePathMgr, AbstractStoreSceneComponent, mainPathPointHolder, tableAroundPointHolder,
            keyPointHolder, guestCreatPoint, guestEnterPoint, guestLeavePoint, guestAngryLeavePoint,
            guestTestDrivePoint, bigStomachKingLeavePoint, waiterIdlePoint, getDishPoint)

  void Init() override;

  // Paths belong to the showroom: who wants to change one copies it. Null is no path.
  const PathPointList* GetPointToPointPath(const PathPoint* start, const PathPoint* end) const;
  const PathPointList* GetToSeatPath(int seatId, const PathPoint* start) const;
  const PathPointList* GetSeatToPointPath(int seatId, const PathPoint* end) const;

  const PathPointList* GetGuestToSeatPath(int seatId) const { return GetToSeatPath(seatId, guestEnterPoint); }
  const PathPointList* GetGuestToTestDrivePointPath() const;
  const PathPointList* GetGuestLeavePath(int seatId) const {
    return GetSeatToPointPath(seatId, guestLeavePoint);
  }
  const PathPointList* GetGuestAngryLeavePath(int seatId) const;
  const PathPointList* GetGuestAngryLeavePath(const PathPoint* start) const;
  const PathPointList* GetServeDishPath(const PathPoint* point) const;
  const PathPointList* GetToIdlePath(const PathPoint* point) const;
  const PathPointList* GetBigStomachKingLeavePath(int seatId) const;
  // His waiters come and go along the outermost columns.
  const PathPointList* GetBigStomachKingWaiterEnterPath(int seatId, bool kingFlipX) const;
  const PathPointList* GetBigStomachKingWaiterLeavePath(int seatId, bool kingFlipX) const;

  PathPoint* GetSeatAroundPoint(int seatId) const;
  PathPoint* GetNearPathPoint(Vec2 pos) const;  // of the walkway
  PathPoint* GetMainPathPoint(int row, int col) const;
  PathPoint* FindSameColNearRowMainPoint(int exceptedRow, int col) const;
  PathPointList GetTableAroundPointList(int tableId) const;  // the seats of a stand
  Vec2 GetGuestCreatePoint() const;
  int GetMinRow() const { return minRow; }
  int GetMaxRow() const { return maxRow; }
  int GetMinCol() const { return minCol; }
  int GetMaxCol() const { return maxCol; }

 private:
  void ReadPoints();
  void JoinNamedNeighbours();
  void JoinRowsAndColumns();
  void MeasureBounds();
  void Check() const;  // names what is wrong with the layout; people walk as far as they can
  PathPoint* GetKingWaiterPoint(int seatId, bool isRight) const;

  PathPointList allPointList, mainPathPointList, tableAroundPointList, keyPointList;
  FloydPathFinder floydPathFinder;
  int minRow = 2147483647, maxRow = -2147483647 - 1, minCol = 2147483647, maxCol = -2147483647 - 1;
};

}  // namespace Tamber
