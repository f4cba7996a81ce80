#pragma once

#include <vector>

#include "data/enums/racing_enums.h"
#include "engine/ui/image.h"
#include "framework/names.h"

namespace Tamber {

class RacingGameWindow;

// The map of a race: a marker runs from one road point to the next, and stops where a drive event waits.
class RacingMapMgr : public Component {
 public:
  std::vector<Ref<Object>> roadPointParentList;  // the road points of each map
  std::vector<Ref<Object>> roadStartFlagList;
  std::vector<Ref<Image>> eventMarkList;  // what waits on the way
  Ref<Image> mapImg;
  Ref<Object> movePoint;
  COMPONENT(RacingMapMgr, Component, roadPointParentList, roadStartFlagList, eventMarkList, mapImg, movePoint)

  void Init(RacingGameWindow* window, const std::vector<RacingDriveEventTypeEnum>& events, int mapId);

  // To the next event, or to the finish. The first is what a race starts with, and counts one road point more.
  int GetGoNextEventPointNeedTime() const;
  float GetGoNextEventPointNeedTimeSecond() const;
  void Move();

 private:
  int RoadPointCount() const { return static_cast<int>(roadPointArray.size()); }
  int NextStop() const;
  void Arrive();
  void MarkEvents();

  static constexpr float moveOnePointTime = 1.5f;
  Ref<RacingGameWindow> racingGameWindow;
  std::vector<Ref<Object>> roadPointArray;
  std::vector<RacingDriveEventTypeEnum> eventList;
  int targetIndex = 1;  // of the road point that the marker runs to
  int perToSelect = 0;  // road points for each event
  int needStopNumber = 0;
  int hadStopNumber = 0;
};

}  // namespace Tamber
