/*
 * Collects the waypoints of a showroom, links them into a network and answers questions about the
 * paths on it. Init does all the building; afterwards the queries turn seat ids or fixed points
 * into waypoints and look the path up in floydPathFinder. A point that is not found travels on as
 * null and comes out as a null path, so callers have one case to handle.
 */
#include "scene/path/store_scene_path_mgr.h"

#include <algorithm>
#include <set>

#include "engine/platform/log.h"
#include "engine/types/string_util.h"

namespace Tamber {

namespace {

PathPointList PointsBelow(const Object* holder) {
  return holder ? holder->AllBelow<PathPoint>() : PathPointList{};
}

bool Knows(const PathPoint& point, const PathPoint* other) {
  return std::ranges::find(point.canArrivedPointList, other) != point.canArrivedPointList.end();
}

}  // namespace

// The order matters: floydPathFinder reads the neighbour lists once, so both joins must be done
// before it, and Check needs the finished paths and therefore comes last.
void StoreScenePathMgr::Init() {
  ReadPoints();
  JoinNamedNeighbours();
  JoinRowsAndColumns();
  floydPathFinder.Init(allPointList);
  MeasureBounds();
  Check();
}

void StoreScenePathMgr::ReadPoints() {
  mainPathPointList = PointsBelow(mainPathPointHolder);
  tableAroundPointList = PointsBelow(tableAroundPointHolder);
  keyPointList = PointsBelow(keyPointHolder);
  allPointList = mainPathPointList;
  for (const auto* list : {&tableAroundPointList, &keyPointList}) {
    allPointList.insert(allPointList.end(), list->begin(), list->end());
  }
  // Only the holders are switched off; the lists keep the points, whose positions the path finder
  // still reads after this.
  for (Object* holder : {mainPathPointHolder.Get(), tableAroundPointHolder.Get(), keyPointHolder.Get()}) {
    if (holder) holder->SetActive(false);
  }
}

void StoreScenePathMgr::JoinNamedNeighbours() {
  for (PathPoint* point : keyPointList) {
    if (point->neighbours.empty()) continue;
    for (const std::string_view name : Split(point->neighbours, ',')) {
      // The first point of that name wins, and walkway points come first in the list, then seats,
      // then key points.
      const auto found =
          std::ranges::find_if(allPointList, [&](const PathPoint* p) { return p->GetObject().name == name; });
      if (found == allPointList.end()) {
        LogError("showroom {0}: {1} names the neighbour \"{2}\", which is not there", GetSceneId(),
                 point->ToString(), name);
        continue;
      }
      // Links both ways, because the path finder treats each entry as one-way. Asking Knows first
      // keeps the lists free of doubles when two key points name each other.
      if (!Knows(*point, *found)) point->canArrivedPointList.push_back(*found);
      if (!Knows(**found, point)) (*found)->canArrivedPointList.push_back(point);
    }
  }
}

void StoreScenePathMgr::JoinRowsAndColumns() {
  for (std::size_t i = 0; i < allPointList.size(); ++i) {
    // Starting behind i visits each pair once and never pairs a point with itself. Four points
    // make six pairs.
    for (std::size_t j = i + 1; j < allPointList.size(); ++j) {
      PathPoint *first = allPointList[i], *second = allPointList[j];
      if (!first->CheckCanArriveByRowOrCol(second)) continue;
      // Pairs joined by name contain a key point, which the rule above has already turned away, so
      // a link found here is unexpected and is not entered again.
      if (Knows(*first, second)) {
        LogError("can't add!!!!!");
        continue;
      }
      first->canArrivedPointList.push_back(second);
      second->canArrivedPointList.push_back(first);
    }
  }
}

void StoreScenePathMgr::MeasureBounds() {
  // The bounds start at the opposite ends of int, so that the first point replaces them all. Seats
  // and key points do not count.
  for (const PathPoint* point : mainPathPointList) {
    minRow = std::min(minRow, point->row);
    maxRow = std::max(maxRow, point->row);
    minCol = std::min(minCol, point->col);
    maxCol = std::max(maxCol, point->col);
  }
}

void StoreScenePathMgr::Check() const {
  std::set<std::string> names;
  std::set<int> seats;
  for (const PathPoint* point : allPointList) {
    // insert reports false in `second` when the name is already in the set, which makes the set a
    // test for doubles.
    if (!names.insert(point->GetObject().name).second) {
      LogError("showroom {0}: the waypoint {1} is there twice", GetSceneId(), point->ToString());
    }
    if (point->type == PathPointTypeEnum::TABLE_AROUND &&
        !seats.insert(point->canArrivedSeatIdInScene).second) {
      LogError("showroom {0}: the seat of {1} is there twice", GetSceneId(), point->ToString());
    }
    // guestCreatPoint may lie apart from the walkways, as GetGuestCreatePoint asks only for its
    // position.
    if (point != guestCreatPoint && !floydPathFinder.GetPath(guestEnterPoint, point)) {
      LogError("showroom {0}: no way leads from the entrance to {1}", GetSceneId(), point->ToString());
    }
  }
}

const PathPointList* StoreScenePathMgr::GetPointToPointPath(const PathPoint* start,
                                                            const PathPoint* end) const {
  return floydPathFinder.GetPath(start, end);
}

const PathPointList* StoreScenePathMgr::GetToSeatPath(int seatId, const PathPoint* start) const {
  const PathPoint* seat = GetSeatAroundPoint(seatId);
  if (!seat) LogWarning("GetToSeatPath Error : seatId:{0}", seatId);
  // An unknown seat is passed on as null; the path finder has no index for it and answers null.
  return GetPointToPointPath(start, seat);
}

const PathPointList* StoreScenePathMgr::GetSeatToPointPath(int seatId, const PathPoint* end) const {
  const PathPoint* seat = GetSeatAroundPoint(seatId);
  if (!seat) LogError("can't find seat point for seat id:{0}", seatId);
  return GetPointToPointPath(seat, end);
}

const PathPointList* StoreScenePathMgr::GetGuestToTestDrivePointPath() const {
  return GetPointToPointPath(guestEnterPoint, guestTestDrivePoint);
}

const PathPointList* StoreScenePathMgr::GetGuestAngryLeavePath(int seatId) const {
  return GetSeatToPointPath(seatId, guestAngryLeavePoint);
}

const PathPointList* StoreScenePathMgr::GetGuestAngryLeavePath(const PathPoint* start) const {
  return GetPointToPointPath(start, guestAngryLeavePoint);
}

const PathPointList* StoreScenePathMgr::GetServeDishPath(const PathPoint* point) const {
  return GetPointToPointPath(point, getDishPoint);
}

const PathPointList* StoreScenePathMgr::GetToIdlePath(const PathPoint* point) const {
  return GetPointToPointPath(point, waiterIdlePoint);
}

const PathPointList* StoreScenePathMgr::GetBigStomachKingLeavePath(int seatId) const {
  return GetSeatToPointPath(seatId, bigStomachKingLeavePoint);
}

const PathPointList* StoreScenePathMgr::GetBigStomachKingWaiterEnterPath(int seatId, bool kingFlipX) const {
  return GetToSeatPath(seatId, GetKingWaiterPoint(seatId, kingFlipX));
}

const PathPointList* StoreScenePathMgr::GetBigStomachKingWaiterLeavePath(int seatId, bool kingFlipX) const {
  // The side is turned round against the way in: with columns 0 to 6 and kingFlipX true, the
  // waiter enters from column 6 and leaves towards column 0.
  return GetSeatToPointPath(seatId, GetKingWaiterPoint(seatId, !kingFlipX));
}

PathPoint* StoreScenePathMgr::GetKingWaiterPoint(int seatId, bool isRight) const {
  const PathPoint* seat = GetSeatAroundPoint(seatId);
  // The wanted row is that of the seat; if the outermost column has no point there, the nearest
  // row that has one is taken.
  return seat ? FindSameColNearRowMainPoint(seat->row, isRight ? maxCol : minCol) : nullptr;
}

PathPoint* StoreScenePathMgr::GetSeatAroundPoint(int seatId) const {
  // -1 also marks seats whose name could not be read, so without this line the question for no
  // seat could find one of them.
  if (seatId == -1) return nullptr;
  const auto found = std::ranges::find(tableAroundPointList, seatId, &PathPoint::canArrivedSeatIdInScene);
  return found == tableAroundPointList.end() ? nullptr : *found;
}

PathPoint* StoreScenePathMgr::GetNearPathPoint(Vec2 pos) const {
  const auto distance = [&](const PathPoint* point) { return (point->GetRanPos() - pos).Length(); };
  // With equal distances the earlier point in the list wins. An empty walkway gives the end, and
  // so null.
  const auto nearest = std::ranges::min_element(mainPathPointList, {}, distance);
  return nearest == mainPathPointList.end() ? nullptr : *nearest;
}

PathPoint* StoreScenePathMgr::GetMainPathPoint(int row, int col) const {
  const auto found = std::ranges::find_if(mainPathPointList,
                                          [&](const PathPoint* p) { return p->row == row && p->col == col; });
  return found == mainPathPointList.end() ? nullptr : *found;
}

PathPoint* StoreScenePathMgr::FindSameColNearRowMainPoint(int exceptedRow, int col) const {
  // Searches outwards from the wanted row, the higher row first: for row 3 in a column that has
  // only rows 1 and 5, it returns 5. The range covers each row if the wanted one lies within the
  // bounds; from farther outside, a point may be missed and null returned. The column is never
  // changed.
  for (int distance = 0; distance <= maxRow - minRow; ++distance) {
    for (const int row : {exceptedRow + distance, exceptedRow - distance}) {
      if (PathPoint* point = GetMainPathPoint(row, col)) return point;
    }
  }
  return nullptr;
}

PathPointList StoreScenePathMgr::GetTableAroundPointList(int tableId) const {
  PathPointList found;
  // As with seats, -1 stands for a number that was not read and must not match.
  if (tableId == -1) return found;
  std::ranges::copy_if(tableAroundPointList, std::back_inserter(found),
                       [&](const PathPoint* point) { return point->canArrivedTableId == tableId; });
  return found;
}

Vec2 StoreScenePathMgr::GetGuestCreatePoint() const {
  // Without a point of its own the place of this component serves.
  return guestCreatPoint ? guestCreatPoint->GetRanPos() : Vec2(GetObject().Position());
}

}  // namespace Tamber
