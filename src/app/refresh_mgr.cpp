#include "app/refresh_mgr.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <utility>

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/game_rules.h"
#include "app/game_views.h"
#include "app/local_storage_mgr.h"
#include "app/push_mgr.h"
#include "data/constants/application_module_config.h"
#include "engine/platform/log.h"
#include "engine/program/program.h"
#include "engine/time/game_time.h"
#include "framework/date_util.h"

namespace Tamber {

const ComponentRegistration<RefreshMgr> RefreshMgr::registration;

void RefreshMgr::Init() {
  hasStarted = true;
  StartMainRefresh();
  StartCountDownRefresh();
}

void RefreshMgr::StartMainRefresh() {
  mainRefresh =
      CallEvery(0, MAIN_REFRESH_SECOND, [this] { RealOnEachMainRefresh(MAIN_REFRESH_MILLISECOND); });
}

void RefreshMgr::StartCountDownRefresh() {
  countDownRefresh = CallEvery(0, COUNT_DOWN_REFRESH_SECOND,
                               [this] { RealOnEachCountDownRefresh(COUNT_DOWN_REFRESH_MILLISECOND); });
}

void RefreshMgr::RealOnEachMainRefresh(int ms) {
  for (const auto& refresh : gameRules.onEachRefresh) refresh(ms);
  RefreshEventHolder::ON_MAIN_REFRESH_DATA.Invoke(ms);
  RefreshEventHolder::ON_MAIN_REFRESH_UI.Invoke(ms);
}

void RefreshMgr::RealOnEachCountDownRefresh(int ms) {
  for (const auto& refresh : gameRules.onEachCountDownRefresh) refresh(ms);
  RefreshEventHolder::ON_COUNT_DOWN_REFRESH_DATA.Invoke(ms);
  RefreshEventHolder::ON_COUNT_DOWN_REFRESH_UI.Invoke(ms);
}

void RefreshMgr::OnFixedStep() {
  if (++svrSaveCurCountFrame < SvrModuleConfig::SVR_SAVE_SPACE_FRAME) return;
  svrSaveCurCountFrame = 0;
  RefreshEventHolder::ON_REACH_SVR_SAVE_TARGET_SPACE_FRAME.Invoke();
}

// The computer has slept or stood still for too long to live what was missed. That counts as an absence, although
// nobody minimised the game.
void RefreshMgr::OnFrame() {
  static_assert(LEAST_ABSENCE_MS == ABSENCE * 1000);
  if (!hasStarted || std::exchange(isFirstFrame, false) || gameTime.realDelta < ABSENCE) return;
  const std::int64_t last = DateUtil::GetMillisecondAgo(static_cast<std::int64_t>(gameTime.realDelta * 1000));
  LogInfo("no frame since {0}", last);
  OnPause(last);
  OnResume();
}

RoutineHandle RefreshMgr::DelayDo(float delaySecond, std::function<void()> action) {
  return CallLater(delaySecond, std::move(action));
}

void RefreshMgr::PauseTheGame(GamePauseEnum pauseReason) {
  if (isGamePause) return;
  isGamePause = true;
  pauseTimeMap = DateUtil::GetCurMillisecond();
  pauseTimeScale = std::exchange(gameTime.scale, 0);
  TimeFilterEventHolder::ON_GAME_PAUSE.Invoke(pauseReason);
}

void RefreshMgr::ResumeTheGame(GamePauseEnum pauseReason) {
  if (!isGamePause) return;
  isGamePause = false;
  gameTime.scale = pauseTimeScale;
  TimeFilterEventHolder::ON_GAME_RESUME.Invoke(pauseReason, DateUtil::GetCurMillisecond() - pauseTimeMap);
}

void RefreshMgr::OnApplicationPause(bool paused) {
  LogInfo("on application pause {0}", paused);
  isInBackground = paused;
  if (paused) {
    OnPause(DateUtil::GetCurMillisecond());
  } else {
    OnResume();
  }
}

void RefreshMgr::OnApplicationQuit() {
  LogInfo("on application quit");
  if (isInBackground) OnApplicationPause(false);  // else the time there would earn nothing
  if (hasStarted && gameRules.beforeQuit) gameRules.beforeQuit();
  OnPause(DateUtil::GetCurMillisecond());
}

void RefreshMgr::OnPause(std::int64_t pauseMs) {
  LogInfo("on application..pause");
  AnalysisMgr::OnAppPause();
  if (!hasStarted) return;
  lastGamePauseMs = pauseMs;
  RefreshEventHolder::ON_GAME_PAUSE.Invoke();
  PushMgr::INSTANCE->OnPause();
  if (gameRules.stampPause) gameRules.stampPause(pauseMs);
  if (gameRules.saveAll) gameRules.saveAll();
  LocalStorageMgr::INSTANCE->MakeBackup();
}

void RefreshMgr::OnResume() {
  LogInfo("on application..resume");
  AnalysisMgr::OnAppResume();
  if (!hasStarted || IsResumeWhenGameStart() || IsResumeAfterWatchAd()) return;
  OnResumeFromBackground();
  PushMgr::INSTANCE->OnResume();
}

bool RefreshMgr::IsResumeAfterWatchAd() const {
  return lastPauseAppAdShowTimeMs > 0 &&
         std::abs(lastPauseAppAdShowTimeMs - lastGamePauseMs) < MAX_VALID_AD_PAUSE_INTERVAL_TIME_MS &&
         DateUtil::GetPassedMillisecond(lastGamePauseMs, DateUtil::GetCurMillisecond()) < LEAST_ABSENCE_MS;
}

void RefreshMgr::OnResumeFromBackground() {
  // A tick carries 32 bits: an absence of more than 24 days counts as 24 days.
  const std::int64_t away = DateUtil::GetPassedMillisecond(lastGamePauseMs, DateUtil::GetCurMillisecond());
  const int elapsed = static_cast<int>(
      std::clamp<std::int64_t>(away, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
  if (elapsed < 0) {
    LogError("on application..resume from background, pass away time:[{0}] < 0!", elapsed);
    return;
  }
  LogInfo("on application..resume from background, pass away time:[{0}]", elapsed);
  RealOnEachMainRefresh(elapsed);
  RealOnEachCountDownRefresh(elapsed);
  RefreshEventHolder::ON_GAME_RESUME.Invoke();
  OnGameResumeAction(elapsed);
}

void RefreshMgr::OnGameResumeAction(int elapsed) {
  const BigNumber earning = gameRules.countTimeAway ? gameRules.countTimeAway() : 0;
  if (!gameRules.hasFinishedBeginnerTutorial()) {
    LogInfo("in Tutorial Beginner, not show OfflineWindow");
  } else if (earning > 0) {
    gameViews.offerOfflineEarning();
  } else {
    LogInfo("RefreshMgr.CheckShow:{0}", elapsed);
  }
}

}  // namespace Tamber
