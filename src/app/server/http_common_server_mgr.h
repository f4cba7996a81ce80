#pragma once

#include "app/server/server_results.h"
#include "engine/types/instance.h"
#include "framework/http/base_http_server.h"

namespace Tamber {

// The operations server: redeem codes, newer versions and tables, and reports about the player. Where it is,
// and the secret that it shares with the game, are settings; without them every request fails and is only
// logged.
class HttpCommonServerMgr : public BaseHttpServer {
 public:
  static constexpr Instance<HttpCommonServerMgr> INSTANCE{};

  void Init();  // before the first request

  void GetLatestVersion(SuccessAction<LatestVersionDTO> success, FailAction fail);
  void GetAdConfigList(const std::string& region, SuccessAction<GetAdConfigListDTO> success, FailAction fail);
  void GetGameConfigList(SuccessAction<GetGameConfigListDTO> success, FailAction fail);
  void GetConfigList(const std::string& region, SuccessAction<GetConfigListDTO> success, FailAction fail);
  void UseRedeemCode(const std::string& redeemCode, SuccessAction<UseRedeemCodeResultDTO> success,
                     FailAction fail);
  void ReportUserData(SuccessAction<void> success, FailAction fail);

 protected:
  HttpFields MergeCommonParams(const HttpFields& originParams) const override;
};

// "Android", "iPad" or "iPhone".
std::string GetGamePlatform();

}  // namespace Tamber
