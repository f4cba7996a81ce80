#pragma once

#include <string>
#include <vector>

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

ENUMERATION(PathPointTypeEnum, MAIN_PATH, TABLE_AROUND, KEY)

class PathPoint;
using PathPointList = std::vector<PathPoint*>;

// A place where people walk. Its name tells who its neighbours are: "3.2" stands in row 3 and column 2 of the
// walkway and joins those beside it; "3.2_1.2" is the second seat of stand 1 and joins 3.2. Any other place
// lists the points that lead to it:
//   <PathPoint name="guestEnterPoint" position="1, -2.6" neighbours="1.3, 1.4"/>
class PathPoint : public Component {
 public:
  std::string neighbours;
  SHARED_COMPONENT(PathPoint, Component, neighbours)

  PathPointTypeEnum type =
      PathPointTypeEnum::MAIN_PATH;  // by the place of its holder: walkway, seats, others
  int pointId = -1;
  int row = -1, col = -1;
  int canArrivedTableId = -1;
  int canArrivedSeatIdInScene = -1;
  int canArrivedSeatOrderInTable = -1;
  PathPointList canArrivedPointList;

  Vec2 GetRanPos() const { return GetObject().Position(); }
  bool CheckCanArriveByRowOrCol(const PathPoint* another) const;
  std::string ToString() const { return "{" + GetObject().name + "}"; }

  void OnCreate() override;

 private:
  bool CheckSameRowAndCol(const PathPoint& another) const;
};

}  // namespace Tamber
