#include "shell/main_manager.h"

#include <chrono>
#include <cmath>

#include "app/analysis_mgr.h"
#include "app/analysis_mgr_helper.h"
#include "app/events/app_events.h"
#include "app/local_storage_mgr.h"
#include "app/native_storage_mgr.h"
#include "app/push_mgr.h"
#include "app/refresh_mgr.h"
#include "app/server/http_common_server_mgr.h"
#include "data/constants/application_module_config.h"
#include "data/constants/user_module_config.h"
#include "data/settings.h"
#include "data/skeleton_data_loader.h"
#include "data/tables/main_config_accessor.h"
#include "engine/drawing/screen.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "engine/platform/resources.h"
#include "engine/program/program.h"
#include "framework/localization_mgr.h"
#include "framework/log_util.h"
#include "framework/plugins/analysis_event_token_config.h"
#include "framework/plugins/anti_addiction_mgr.h"
#include "framework/region_mgr.h"
#include "framework/sorting_layer_enum.h"
#include "framework/sqlite_storage.h"
#include "services/main_svr.h"
#include "services/time_filter_svr.h"
#include "services/user_svr.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/start_refusal.h"
#include "shell/storage_watch.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

std::int64_t TickCount() {
  const auto now = std::chrono::steady_clock::now().time_since_epoch();
  return std::chrono::duration_cast<std::chrono::milliseconds>(now).count();
}

}  // namespace

void MainManager::Init(const std::string& scene) {
  sceneToGoAfterInit = scene;
  if (!instance) GoInit();
}

void MainManager::GoInit() { GoToScene(SceneEnum::INIT); }
void MainManager::GoHome() { GoToScene(SceneEnum::HOME); }
void MainManager::GoToScene(const std::string& sceneName) { World::Current().LoadScene(sceneName); }
void MainManager::QuitApp() { QuitProgram(); }

void MainManager::OnCreate() {
  instance = this;
  if (ApplicationModuleConfig::IsForDevelopers()) {
    LogUtil::SetStackTraceLogType(StackTraceLogType::SCRIPT_ONLY);
  } else {
    EnableLog(false);
  }
  screen.framesPerSecond = ApplicationModuleConfig::GAME_FRAME_RATE;
  World::Current().KeepAcrossScenes(&GetObject());
}

void MainManager::OnStart() {
  RealInit();
  LocalizationMgr::SWITCH_LANGUAGE_EVENT.AddListener(this, &MainManager::RefreshSkeletonData);
}

void MainManager::RealInit() {
  hasInit = false;
  initQueue.AddActionList({[this](auto complete) { FirstAction(complete); },
                           [this](auto complete) { HttpModuleInit(complete); },
                           [this](auto complete) { CheckShowAntiAddictionWindowAction(complete); },
                           [this](auto complete) { OtherInit(complete); }});
  initQueue.QueueStart();
}

void MainManager::FirstAction(ActionQueue::Complete complete) {
  AnalysisMgrHelper::INSTANCE->Init([] {});
  AnalysisMgr::SendGameLoadEvent("StartLoadGame");
  WindowMgr::instance->ResetCamera();
  startInitTime = TickCount();
  complete();
}

void MainManager::HttpModuleInit(ActionQueue::Complete complete) {
  LoadSettings();
  HttpUtil::Init();
  HttpCommonServerMgr::INSTANCE->Init();
  RegionMgr::INSTANCE->geolocationDomain = settings.geolocationDomain;
  RegionMgr::INSTANCE->countryCodeDomain = settings.countryCodeDomain;
  AnalysisMgr::SendGameLoadEvent("HttpModuleLoadFinish");
  complete();
}

void MainManager::CheckShowAntiAddictionWindowAction(ActionQueue::Complete complete) {
  const auto end = [complete = std::move(complete)] {
    AnalysisMgr::SendGameLoadEvent("CheckShowAntiAddictionWindow");
    complete();
  };
  if (!ApplicationModuleConfig::ANTI_ADDICTION_ENABLE) return end();
  AntiAddictionMgr::GetInstance()->CheckShowAntiAddictionWindow(nullptr, nullptr, end);
}

void MainManager::OtherInit(ActionQueue::Complete complete) {
  LocalStorageMgr::INSTANCE->Init(UserModuleConfig::DEFAULT_USER_ID);
  if (!LocalStorageMgr::INSTANCE->InitFinish()) return RefuseToStart();
  NativeStorageMgr::INSTANCE->Init();
  AnalysisMgr::SendGameLoadEvent("StorageModuleLoadFinish");
  FinalInit();
  complete();
}

// Without his saved game the player would find a new one, and think that all is lost.
void MainManager::RefuseToStart() {
  LocalizationMgr::INSTANCE->Init(wantedLanguage.value_or(LanguageEnumUtil::GetSystemLanguage()));
  StartRefusal::Show(SqliteStorage::IsInUse() ? StartRefusal::IN_USE : StartRefusal::CANNOT_OPEN);
}

void MainManager::FinalInit() {
  MainConfigAccessor::INSTANCE->Init();
  AnalysisMgr::SendGameLoadEvent("ConfigLoadFinish");
  AdMgr::Init([] {});
  AnalysisMgr::SendGameLoadEvent("AdSdkInitFinish");
  MainSvr::INSTANCE->Init();
  MainSvr::INSTANCE->PostInit();
  AnalysisMgr::LogEventToken(AnalysisEventTokenConfig::GL_DATA_LOAD_FINISH);
  AnalysisMgr::SendGameLoadEvent("DataLoadFinish");
  AnalysisMgr::OnUserLogin(UserSvr::INSTANCE->GetGameId(), TimeFilterSvr::INSTANCE->IsFirstTimePlay());
  HttpCommonServerMgr::INSTANCE->ReportUserData(nullptr, nullptr);
  InitLocalization();
  PushMgr::INSTANCE->Init();
  AudioMgr::instance->Init();
  RefreshMgr::instance->Init();
  AnalysisMgr::SendGameLoadEvent("OtherModuleInitFinish");
  LoadSkeletonData();
  ReportInitFinish();
  hasInit = true;
  LocalStorageMgr::INSTANCE->MakeBackup();
  TimeFilterEventHolder::ON_DAY_CHANGE.AddListener(this, [] { LocalStorageMgr::INSTANCE->MakeBackup(); });
  GetObject().Add<StorageWatch>();
  GoToScene(sceneToGoAfterInit);
}

void MainManager::InitLocalization() {
  const auto showTitle = [] {
    screen.SetTitle(LocalizationMgr::INSTANCE->GetLocalizationText(ApplicationModuleConfig::APP_NAME_KEY));
  };
  LocalizationMgr::INSTANCE->Init(UserSvr::INSTANCE->GetLanguage());
  showTitle();
  LocalizationMgr::SWITCH_LANGUAGE_EVENT.AddListener(this, showTitle);
  if (wantedLanguage) UserSvr::INSTANCE->SwitchLanguage(*wantedLanguage);
}

void MainManager::LoadSkeletonData() {
  if (const auto lists = ReadResource(SkeletonDataLoader::PATH)) {
    loader = JsonUtil::ToObject<SkeletonDataLoader>(*lists);
  }
  if (loader) loader->LoadAllData();
  AnalysisMgr::SendGameLoadEvent("LoadSkeletonDataFinish");
}

void MainManager::RefreshSkeletonData() {
  if (loader) loader->LoadByLanguage(true);
}

std::int64_t MainManager::RoundLoadingTimeMs(std::int64_t elapsedMs) {
  constexpr float STEP = 100, LONGEST = 99000;
  return static_cast<std::int64_t>(
      std::min(LONGEST, std::floor(static_cast<float>(elapsedMs) / STEP) * STEP));
}

void MainManager::ReportInitFinish() {
  const std::int64_t timeMs = RoundLoadingTimeMs(TickCount() - startInitTime);
  const bool isFirstTimePlay = TimeFilterSvr::INSTANCE->IsFirstTimePlay();
  AnalysisMgr::Data data{{"timeMs", timeMs}};
  AnalysisMgr::SendGameLoadEvent(isFirstTimePlay ? "FirstLoadTime" : "NFLoadTime", data);
  data["newUser"] = isFirstTimePlay ? "1" : "0";
  AnalysisMgr::SendGameLoadEvent("AllLoadTime", data);
  LogInfo("totalLoadingTime = [{0}]", timeMs);
}

void MainManager::CheckAppVersion(ActionQueue::Complete complete) {
  AnalysisMgr::SendGameLoadEvent("CheckAppVersion");
  const auto finish = [complete = std::move(complete)] {
    AnalysisMgr::SendGameLoadEvent("CheckAppVersionFinish");
    complete();
  };
  HttpCommonServerMgr::INSTANCE->GetLatestVersion(
      [this, finish](const std::shared_ptr<LatestVersionDTO>& version) {
        if (!version) return finish();
        serverShareConfig = version->shareInfo;
        if (version->splashAdConfig && !version->splashAdConfig->content.empty()) {
          AdMgr::NativeUpdateSplashAdConfig(version->splashAdConfig->content);
        }
        if (!version->needUpdate) return finish();
        using VersionInfo = std::shared_ptr<LatestVersionDTO::VersionInfoDTO>;
        AfterClose(Open<VersionInfo>("CheckGameVersionUpgradeWindow", version->versionInfo),
                   [finish] { RefreshMgr::instance->NextFrameDo(finish); });
      },
      [finish](int errCode, const std::string& errMsg) {
        LogWarning("GetLatestVersion errCode:{0}, errMsg:{1}", errCode, errMsg);
        finish();
      });
}

void MainManager::OnConfigUpdateFinish(bool isSuccess) {
  LogInfo("{0}", isSuccess ? "ConfigUpdateSuccess" : "ConfigUpdateFail");
  AnalysisMgr::SendGameLoadEvent("ConfigUpdateFinish", {{"updateSuccess", isSuccess ? "1" : "0"}});
  FinalInit();
}

}  // namespace Tamber
