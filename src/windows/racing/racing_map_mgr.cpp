#include "windows/racing/racing_map_mgr.h"

#include "data/lookup.h"
#include "engine/time/tween_functions.h"
#include "shell/texture_mgr.h"
#include "windows/racing/racing_game_event_window.h"
#include "windows/racing/racing_game_window.h"

namespace Tamber {

void RacingMapMgr::Init(RacingGameWindow* window, const std::vector<RacingDriveEventTypeEnum>& events,
                        int mapId) {
  racingGameWindow = window;
  eventList = events;
  mapImg->SetSprite(TextureMgr::instance->GetShowRacingMapSprite(mapId));
  if (const auto* flag = EntryAt(roadStartFlagList, mapId - 1)) (*flag)->SetActive(true);
  if (const auto* group = EntryAt(roadPointParentList, mapId - 1)) {
    for (const auto& point : (*group)->Children()) roadPointArray.emplace_back(point.get());
  }
  needStopNumber = static_cast<int>(events.size());
  perToSelect = needStopNumber > 0 ? (RoadPointCount() - 1) / needStopNumber : 0;
  movePoint->SetLocalPosition(roadPointArray.front()->LocalPosition());
  MarkEvents();
}

void RacingMapMgr::MarkEvents() {
  for (std::size_t i = 0; i < eventMarkList.size() && i < eventList.size(); ++i) {
    const auto stop = static_cast<std::size_t>(perToSelect) * (i + 1) - 1;
    Image& mark = *eventMarkList[i];
    mark.SetSprite(RacingGameEventWindow::GetMark(eventList[i]));
    mark.GetObject().SetLocalPosition(roadPointArray[stop]->LocalPosition());
    mark.GetObject().SetActive(true);
  }
}

// ---- How far it is ----

int RacingMapMgr::NextStop() const {
  if (hadStopNumber >= needStopNumber) return RoadPointCount() - 1;
  const int next = perToSelect * (hadStopNumber + 1);
  return targetIndex <= next && next <= RoadPointCount() ? next - 1 : RoadPointCount();
}

int RacingMapMgr::GetGoNextEventPointNeedTime() const {
  return static_cast<int>(moveOnePointTime * static_cast<float>(NextStop() - targetIndex + 2) * 1000);
}

float RacingMapMgr::GetGoNextEventPointNeedTimeSecond() const {
  return moveOnePointTime * static_cast<float>(NextStop() - targetIndex + 1);
}

// ---- The way ----

void RacingMapMgr::Move() {
  const Ref<Object>* target = EntryAt(roadPointArray, targetIndex);
  if (!target) return racingGameWindow->CloseWindow();
  racingGameWindow->SetCanMove(true);
  tween::LocalMove(movePoint, (*target)->LocalPosition(), moveOnePointTime)
      ->SetEase(Ease::LINEAR)
      ->OnComplete([this] { Arrive(); });
}

void RacingMapMgr::Arrive() {
  ++targetIndex;
  if (hadStopNumber < needStopNumber && perToSelect > 0 && targetIndex % perToSelect == 0) {
    eventMarkList[static_cast<std::size_t>(hadStopNumber)]->GetObject().SetActive(false);
    return racingGameWindow->ShowRacingGameEventWindow(eventList[static_cast<std::size_t>(hadStopNumber++)]);
  }
  if (targetIndex == RoadPointCount() - 1) racingGameWindow->PlayEndLineAnim(moveOnePointTime);
  Move();
}

}  // namespace Tamber
