#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "app/server/server_results.h"
#include "engine/objects/component.h"
#include "framework/action_queue.h"
#include "framework/language_enum.h"

namespace Tamber {

class SkeletonDataLoader;

// The root of the application: brings it from a cold start to its first scene, and survives all scenes. It
// stands in the scene "Init", with the managers that the whole game needs.
class MainManager : public Component {
 public:
  inline static Ref<MainManager> instance;
  inline static std::string sceneToGoAfterInit = "Home";
  // The language that the player asked for when the program was started, if any.
  inline static std::optional<LanguageEnum> wantedLanguage;
  inline static bool introducesGame = false;  // whether new players are told a story first
  COMPONENT(MainManager, Component)

  // Called by every scene with its own name: when the application was not started yet, that comes first, and
  // the scene afterwards.
  static void Init(const std::string& scene);
  static void GoInit();
  static void GoHome();
  static void GoToScene(const std::string& sceneName);
  static void QuitApp();

  // Whether start-up has finished; until then nothing is saved on a pause.
  static bool HasInit() { return instance && instance->hasInit; }

  // Asks the server for a newer version; not a part of start-up.
  void CheckAppVersion(ActionQueue::Complete complete);
  void OnConfigUpdateSuccess() { OnConfigUpdateFinish(true); }
  void OnConfigUpdateFail() { OnConfigUpdateFinish(false); }
  std::shared_ptr<ServerConfigDTO> serverShareConfig;  // as the server gave it, if it was asked

  // The time since start-up began, as it is reported: in tenths of seconds, at most 99 seconds.
  static std::int64_t RoundLoadingTimeMs(std::int64_t elapsedMs);

  void OnCreate() override;
  void OnStart() override;

 private:
  void RealInit();
  void FirstAction(ActionQueue::Complete complete);
  void HttpModuleInit(ActionQueue::Complete complete);
  void CheckShowAntiAddictionWindowAction(ActionQueue::Complete complete);
  void OtherInit(ActionQueue::Complete complete);
  void RefuseToStart();
  void FinalInit();
  void InitLocalization();
  void LoadSkeletonData();
  void RefreshSkeletonData();
  void ReportInitFinish();
  void OnConfigUpdateFinish(bool isSuccess);

  ActionQueue initQueue;
  std::int64_t startInitTime = 0;  // milliseconds of a clock that is never set
  bool hasInit = false;
  std::shared_ptr<SkeletonDataLoader> loader;
};

}  // namespace Tamber
