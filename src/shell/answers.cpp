/*
 * Fills in the hooks of windows, toasts and the object pool with functions that lead to the app's
 * events, WindowMgr and AnalysisMgr.
 */
#include <map>
#include <string>

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/game_views.h"
#include "data/enums/function_type_enum.h"
#include "framework/date_util.h"
#include "framework/object_pool.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

void ReportPoolError(const std::string& eventName, const std::map<std::string, std::string>& data) {
  AnalysisMgr::Data eventData = {{"timeHM", DateUtil::GetCurHourMinute()}};
  // Copied after the time, so an entry of the pool's own called timeHM replaces it.
  for (const auto& [key, value] : data) eventData[key] = value;
  AnalysisMgr::SendGameErrorEvent(eventName, eventData);
}

const Answers answers([](GameViews&) {
  WindowBase::onAnyOpened = [](WindowBase* window) { WindowEventHolder::WINDOW_OPEN.Invoke(window); };
  WindowBase::onAnyClosed = [](WindowBase* window) { WindowEventHolder::WINDOW_CLOSE.Invoke(window); };
  FunctionTypeHelper::ShowToast = [](const std::string& text) {
    // Without a WindowMgr the text is dropped.
    if (WindowMgr::instance) WindowMgr::instance->ShowNormalToast(text);
  };
  ObjectPool::reportError = ReportPoolError;
});

}  // namespace

}  // namespace Tamber
