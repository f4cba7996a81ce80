#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

class TestDriveWindow;

// The route of a test drive: a marker moves from point to point, stops at even distances so that the guest can
// say what he wants next, and ends the ride at the last one.
class TestDriveMapMgr : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  std::vector<Ref<Object>> roadPointArray;
  Ref<Object> movePoint;
  COMPONENT(TestDriveMapMgr, Component, roadPointArray, movePoint)

  void Init(TestDriveWindow* window, int totalSelectNumber);
  void Move();  // to the next stop

 private:
  void Arrive();

  Ref<TestDriveWindow> testDriveWindow;
  int targetIndex = 0;     // of the point that comes next
  int perToSelect = 1;     // points from stop to stop
  int needStopNumber = 0;  // the first wish is heard before the ride
  int hadStopNumber = 0;
  float moveOnePointTime = 1.5f;
};

}  // namespace Tamber
