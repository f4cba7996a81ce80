#include "windows/test_drive/test_drive_map_mgr.h"

#include <algorithm>

#include "data/lookup.h"
#include "engine/time/tween_functions.h"
#include "windows/test_drive/test_drive_window.h"

namespace Tamber {

void TestDriveMapMgr::Init(TestDriveWindow* window, int totalSelectNumber) {
  testDriveWindow = window;
  needStopNumber = totalSelectNumber - 1;
  const int ways = static_cast<int>(roadPointArray.size()) - 1;
  perToSelect = std::max(needStopNumber > 0 ? ways / needStopNumber : ways, 1);
}

void TestDriveMapMgr::Move() {
  const Ref<Object>* point = EntryAt(roadPointArray, targetIndex);
  if (!point) return Arrive();  // the road is shorter than his list
  testDriveWindow->SetCanMove(true);
  tween::Move(movePoint, (*point)->Position(), moveOnePointTime)->OnComplete([this] { Arrive(); });
}

void TestDriveMapMgr::Arrive() {
  ++targetIndex;
  const bool isAtTheEnd = std::cmp_greater_equal(targetIndex, roadPointArray.size());
  if (hadStopNumber < needStopNumber && (isAtTheEnd || targetIndex % perToSelect == 0)) {
    ++hadStopNumber;
    testDriveWindow->SetCanMove(false);
    testDriveWindow->ShowGuestTalk();
  } else if (isAtTheEnd) {
    testDriveWindow->SetCanMove(false);
    testDriveWindow->ShowResult();
  } else {
    Move();
  }
}

}  // namespace Tamber
