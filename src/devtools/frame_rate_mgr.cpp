/*
 * Counts frames until the interval has passed, then divides by the time that really went by: 7
 * frames in 0.11 seconds show 64. OnStart sets the beginning of the first interval.
 */
#include "devtools/frame_rate_mgr.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/objects/object.h"
#include "engine/time/game_time.h"

namespace Tamber {

void FrameRateMgr::OnStart() { mLastUpdateShowTime = gameTime.realNow; }

void FrameRateMgr::OnFrame() {
  ++mFrameUpdate;
  const double passed = gameTime.realNow - mLastUpdateShowTime;
  if (passed < mUpdateShowDeltaTime) return;
  mFps = static_cast<int>(std::lround(mFrameUpdate / passed));
  mFrameUpdate = 0;
  mLastUpdateShowTime = gameTime.realNow;
  if (fpsText) fpsText->SetText(fmt::format("FPS: {}", mFps));
}

}  // namespace Tamber
