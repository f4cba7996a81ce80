#include "app/server/http_common_server.h"

#include "app/game_rules.h"
#include "app/native_storage_mgr.h"
#include "data/constants/application_module_config.h"
#include "engine/types/make_instance.h"
#include "framework/date_util.h"
#include "framework/platform.h"

template class engine::Instance<Tamber::HttpCommonServer>;

namespace Tamber {

namespace {

constexpr int VERSION_TIMEOUT = 3;  // seconds: the player waits for it

}  // namespace

std::string GetGamePlatform() {
  if (Platform::IsAndroid()) return "Android";
  return Platform::IsIPad() ? "iPad" : "iPhone";
}

void HttpCommonServer::Init() {
  serverDomain = ServerModuleConfig::COMMON_SERVER_DOMAIN;
  appId = ServerModuleConfig::COMMON_SERVER_APP_ID;
  appSecret = ServerModuleConfig::COMMON_SERVER_APP_SECRET;
}

HttpFields HttpCommonServer::MergeCommonParams(const HttpFields& originParams) const {
  HttpFields params = {{"gameId", NativeStorageMgr::INSTANCE->GetGameId()},
                       {"gameVersion", application.version},
                       {"gamePlatform", GetGamePlatform()},
                       {"gameChannel", ApplicationModuleConfig::CHANNEL}};
  for (const auto& [key, value] : originParams) params[key] = value;
  return params;
}

void HttpCommonServer::GetLatestVersion(SuccessAction<LatestVersionDTO> success, FailAction fail) {
  Get<LatestVersionDTO>("/api/version/get/latest", {}, success, fail, VERSION_TIMEOUT);
}

void HttpCommonServer::GetAdConfigList(const std::string& region, SuccessAction<GetAdConfigListDTO> success,
                                       FailAction fail) {
  Get<GetAdConfigListDTO>("/api/config/ad/list", {{"region", region}}, success, fail);
}

void HttpCommonServer::GetGameConfigList(SuccessAction<GetGameConfigListDTO> success, FailAction fail) {
  Get<GetGameConfigListDTO>("/api/config/game/list", {}, success, fail);
}

void HttpCommonServer::GetConfigList(const std::string& region, SuccessAction<GetConfigListDTO> success,
                                     FailAction fail) {
  Get<GetConfigListDTO>("/api/config/list", {{"region", region}}, success, fail);
}

void HttpCommonServer::UseRedeemCode(const std::string& redeemCode,
                                     SuccessAction<UseRedeemCodeResultDTO> success, FailAction fail) {
  Post<UseRedeemCodeResultDTO>("/api/redeem_code/use", {{"redeemCode", redeemCode}}, success, fail);
}

void HttpCommonServer::ReportUserData(SuccessAction<void> success, FailAction fail) {
  const PlayerFacts player = gameRules.describePlayer();
  const std::string progress = fmt::format("highestSceneId={0}", player.highestSceneId);
  Post<void>("/api/user/report",
             {{"loginId", player.loginId},
              {"clientTimestampMs", std::to_string(DateUtil::GetCurMillisecond())},
              {"registerTimeMs", std::to_string(player.firstLoginTimeMs)},
              {"onlineTimeMs", std::to_string(player.onlineTimeMs)},
              {"totalOnlineTimeMs", std::to_string(player.totalOnlineTimeMs)},
              {"level", std::to_string(player.level)},
              {"curLoginAdCount", std::to_string(player.curLoginAdCount)},
              {"todayAdCount", std::to_string(player.todayAdCount)},
              {"totalAdCount", std::to_string(player.totalAdCount)},
              {"onlineExt", progress},
              {"loginExt", progress}},
             success, fail);
}

}  // namespace Tamber
