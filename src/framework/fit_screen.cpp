#include "framework/fit_screen.h"

#include <algorithm>

#include "engine/drawing/screen.h"
#include "engine/objects/object.h"
#include "engine/platform/log.h"
#include "engine/ui/rect.h"

namespace Quillon {

void FitScreenUtil::Measure() {
  if (std::exchange(hasInit, true)) return;
  constexpr float LEEWAY = 5;
  const auto width = static_cast<float>(screen.width), height = static_cast<float>(screen.height);
  LogInfo("widowSize=>>> width:{0},height:{1}", screen.width, screen.height);
  LogInfo("aspect=>>>{0}", width / height);
  shouldChangeDis = (height - width / DESIGN_ASPECT) / 2;
  shouldFit = shouldChangeDis > LONG_SCREEN_MIN_DIFF_HEIGHT && width / height < DESIGN_ASPECT;
  shouldChangeDis -= LEEWAY;
  LogInfo("FitScreen=>>> shouldChangeDis:{0}, shouldFit:{1}", shouldChangeDis, shouldFit);
}

bool FitScreenUtil::CheckShouldFitScreen() {
  Measure();
  return shouldFit;
}

float FitScreenUtil::GetFitDis(float may) {
  Measure();
  return shouldFit ? std::max(may, shouldChangeDis) : 0;
}

void FitScreenByTransform::OnStart() {
  if (!FitScreenUtil::CheckShouldFitScreen()) {
    LogInfo("not need FixScreen.  Screen.width:{0}, Screen.height:{1}", screen.width, screen.height);
    return;
  }
  LogInfo("FixScreen. Screen.width:{0}, Screen.height:{1}", screen.width, screen.height);
  Rect& rect = *GetObject().GetRect();
  rect.SetAnchoredPosition(rect.GetAnchoredPosition() + Vec2(0, change));
}

}  // namespace Quillon
