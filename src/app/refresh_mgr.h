#pragma once

#include <cstdint>
#include <functional>

#include "data/enums/application_enums.h"
#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

// The game's clock: two one-second ticks, the beat on which changes are saved, the application's way to the
// background and back, short delays, and the game pause while an advertisement shows.
class RefreshMgr : public Component {
 public:
  static constexpr int MAIN_REFRESH_MILLISECOND = 1000;
  static constexpr float MAIN_REFRESH_SECOND = 1;
  static constexpr int COUNT_DOWN_REFRESH_MILLISECOND = 1000;
  static constexpr float COUNT_DOWN_REFRESH_SECOND = 1;
  // Whoever is away for so long has left the game, be it in an advertisement or by a sleep of the computer.
  static constexpr int LEAST_ABSENCE_MS = 60000;
  static constexpr int MAX_VALID_AD_PAUSE_INTERVAL_TIME_MS = 5000;

  inline static Ref<RefreshMgr> instance;
  // When the advertisement that stops the game began, in milliseconds; 0 when there is none.
  inline static std::int64_t lastPauseAppAdShowTimeMs = 0;
  SHARED_COMPONENT(RefreshMgr, Component)

  void Init();  // when the game has started; before, nothing ticks and a pause saves nothing
  void StartMainRefresh();
  void StopMainRefresh() { mainRefresh.Stop(); }
  void StartCountDownRefresh();
  void StopCountDownFresh() { countDownRefresh.Stop(); }
  void RealOnEachMainRefresh(int ms);
  void RealOnEachCountDownRefresh(int ms);

  // Whether the latest pause was only an advertisement starting.
  bool IsResumeAfterWatchAd() const;
  bool IsResumeWhenGameStart() const { return lastGamePauseMs <= 0; }

  // Once, after that much game time.
  RoutineHandle DelayDo(float delaySecond, std::function<void()> action);
  // After a tenth of a second, whatever its name says.
  RoutineHandle NextFrameDo(std::function<void()> action) { return DelayDo(0.1f, std::move(action)); }
  void StopDelayCor(RoutineHandle handle) { handle.Stop(); }

  // Game time stands still from the one to the other. A second pause changes nothing.
  void PauseTheGame(GamePauseEnum pauseReason);
  void ResumeTheGame(GamePauseEnum pauseReason);
  bool IsGamePause() const { return isGamePause; }

  void OnCreate() override { instance = this; }
  void OnFixedStep() override;
  void OnFrame() override;
  void OnApplicationPause(bool paused) override;
  void OnApplicationQuit() override;

 private:
  void OnPause(std::int64_t pauseMs);
  void OnResume();
  void OnResumeFromBackground();
  void OnGameResumeAction(int elapsed);

  bool hasStarted = false;
  bool isFirstFrame = true;  // the login has paid for what was before it
  RoutineHandle mainRefresh, countDownRefresh;
  int svrSaveCurCountFrame = 0;
  std::int64_t lastGamePauseMs = 0;
  double pauseTimeScale = 1;
  bool isGamePause = false;
  bool isInBackground = false;
  std::int64_t pauseTimeMap = 0;
};

}  // namespace Tamber
