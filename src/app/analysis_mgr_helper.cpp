/*
 * Writes each event to the log and then passes it to the services in a list that Init fills.
 * Before Init, and on platforms other than Android, that list is empty and the log is all there
 * is.
 */
#include "app/analysis_mgr_helper.h"

#include "app/analysis_mgr.h"
#include "engine/types/make_instance.h"
#include "framework/json_util.h"
#include "framework/platform.h"
#include "framework/plugins/adjust_analysis_mgr.h"

template class engine::Instance<Tamber::AnalysisMgrHelper>;

namespace Tamber {

void AnalysisMgrHelper::Init(const std::function<void()>& complete) {
  // Emptied first, so that a second Init doesn't add a service twice, which would then get each
  // event twice.
  analysisMgrList.clear();
  if (Platform::IsAndroid()) analysisMgrList.push_back(AdjustAnalysisMgr::GetInstance());
  // The services get an empty callback: complete runs once all have been started, and doesn't wait
  // for them to report.
  for (IAnalysisMgr* service : analysisMgrList) service->Init([] {});
  complete();
}

void AnalysisMgrHelper::LogEvent(const std::string& eventId,
                                 const OrderedMap<std::string, std::string>& data) const {
  LogInfo("AnalysisMgrHelper.LogEvent=[{0}], data=[{1}]", eventId, JsonUtil::ToString(data));
  for (IAnalysisMgr* service : analysisMgrList) service->LogEvent(eventId, data);
}

void AnalysisMgrHelper::OnUserLogin(const std::string& userId, bool isNewUser) const {
  LogInfo("AnalysisMgrHelper.OnUserLogin, userId: [{0}], isNewUser:[{1}]", userId,
          AnalysisValue(isNewUser).text);
  for (IAnalysisMgr* service : analysisMgrList) service->OnUserLogin(userId, isNewUser);
}

void AnalysisMgrHelper::OnAppPause() const {
  LogInfo("AnalysisMgrHelper.OnAppPause");
  for (IAnalysisMgr* service : analysisMgrList) service->OnAppPause();
}

void AnalysisMgrHelper::OnAppResume() const {
  LogInfo("AnalysisMgrHelper.OnAppResume");
  for (IAnalysisMgr* service : analysisMgrList) service->OnAppResume();
}

}  // namespace Tamber
