#include "app/server/report_mgr.h"

#include "app/game_rules.h"
#include "app/server/http_common_server.h"
#include "data/constants/application_module_config.h"
#include "engine/types/make_instance.h"
#include "framework/platform.h"

template class engine::Instance<Tamber::ReportMgr>;

namespace Tamber {

void ReportMgr::Report(const char* kind, const std::string& uri, const HttpFields& param, Callback callback) {
  const std::string url = ServerModuleConfig::REPORT_SERVER_DOMAIN + uri;
  const HttpFields params = AddCommonReportParams(param);
  if (Platform::IsEditor()) {
    LogInfo("{0}. url:{1}, param:{2}", kind, url, JsonUtil::ToString(params));
  } else {
    HttpUtil::Get(url, params, std::move(callback));
  }
}

HttpFields ReportMgr::AddCommonReportParams(HttpFields param) {
  param["gameId"] = gameRules.describePlayer().gameId;
  param["version"] = application.version;
  param["platform"] = GetGamePlatform();
  param["channel"] = ApplicationModuleConfig::CHANNEL;
  return param;
}

}  // namespace Tamber
