#include "app/push_mgr.h"

#include "app/local_storage_mgr.h"
#include "data/constants/storage_key_config.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/date_util.h"
#include "framework/localization_mgr.h"
#include "framework/random_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::PushMgr>;

namespace Tamber {

namespace {

std::int64_t Hours(float hours) { return static_cast<std::int64_t>(hours * PushMgr::HOUR_SECOND); }

}  // namespace

void PushMgr::Init() {
  if (hasInit) {
    LogInfo("PushMgr has init, return");
    return;
  }
  hasInit = true;
  LogInfo("PushMgr init...");
  pushConfigList = ConfigUtil::LoadJson<std::vector<PushConfig>>(ResConfigPathConfig::PUSH);
  if (const auto stored = LocalStorageMgr::INSTANCE->Load<PushData>(StorageKeyConfig::PUSH)) {
    pushData = *stored;
  } else {
    pushData.firstUserEnterGameTime = DateUtil::GetCurMillisecond();
  }
  pushData.lastUserEnterGameTime = DateUtil::GetCurMillisecond();
  SavePushDate();
}

void PushMgr::OnPause() {
  if (!hasInit) {
    LogWarning("PushMgr not init, OnPause return");
    return;
  }
  LogInfo("PushMgr OnPause");
  pushData.lastUserPauseGameTime = DateUtil::GetCurMillisecond();
  SavePushDate();
  for (const PushConfig& config : pushConfigList) Plan(config);
}

void PushMgr::OnResume() {
  if (!hasInit) {
    LogWarning("PushMgr not init, OnResume return");
    return;
  }
  LogInfo("PushMgr OnResume");
  SavePushDate();
}

void PushMgr::Plan(const PushConfig& config) const {
  switch (config.type) {
    case PushTypeEnum::DAILY_REPEAT:
      for (const float hour : config.regularDailyPushTimeArr) {
        if (PlanAt(config, DateUtil::GetTodayFirstMillisecond() + Hours(hour))) return;
        LogInfo("PushMgr pass setup overtime notification, id = {0}", config.id);
      }
      return;
    case PushTypeEnum::NEW_USER_ONCE:
      PlanAt(config, pushData.firstUserEnterGameTime + Hours(config.regularOncePushTime));
      return;
    case PushTypeEnum::OFFLINE_ONCE:
      PlanAt(config, pushData.lastUserPauseGameTime + Hours(config.regularOncePushTime));
      return;
  }
  LogError("unknown notification type: {0}", NameOf(config.type));
}

bool PushMgr::PlanAt(const PushConfig& config, std::int64_t timeMs) {
  if (DateUtil::GetCurMillisecond() >= timeMs) return false;
  const std::string key =
      config.pushContentArr.empty() ? "" : RandomUtil::RandomElement(config.pushContentArr);
  const std::string text = LocalizationMgr::INSTANCE->GetLocalizationText(key);
  const DateTime date = DateUtil::ConvertIntDateTime(timeMs);
  LogInfo("PushMgr SetupNotification date:{0:02}/{1:02}/{2:04} {3:02}:{4:02}:{5:02},content:{6}", date.month,
          date.day, date.year, date.hour, date.minute, date.second, text);
  if (text.empty()) LogError("push content is empty, check code...");
  return true;
}

void PushMgr::SavePushDate() const {
  LogInfo("PushMgr，SavePushDate = {0}", JsonUtil::ToString(pushData));
  LocalStorageMgr::INSTANCE->Save(StorageKeyConfig::PUSH, pushData);
}

}  // namespace Tamber
