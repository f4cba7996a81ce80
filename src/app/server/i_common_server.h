#pragma once

#include "app/server/server_results.h"
#include "framework/http/base_http_server.h"

namespace Tamber {

// The operations server: redeem codes, newer versions and tables, and reports about the player. Each request
// ends in one of its two actions; either may be missing.
class ICommonServer {
 public:
  template <class T>
  using SuccessAction = BaseHttpServer::SuccessAction<T>;
  using FailAction = BaseHttpServer::FailAction;

  virtual ~ICommonServer() = default;
  virtual void Init() = 0;  // before the first request
  virtual void GetLatestVersion(SuccessAction<LatestVersionDTO> success, FailAction fail) = 0;
  virtual void GetAdConfigList(const std::string& region, SuccessAction<GetAdConfigListDTO> success,
                               FailAction fail) = 0;
  virtual void GetGameConfigList(SuccessAction<GetGameConfigListDTO> success, FailAction fail) = 0;
  virtual void GetConfigList(const std::string& region, SuccessAction<GetConfigListDTO> success,
                             FailAction fail) = 0;
  virtual void UseRedeemCode(const std::string& redeemCode, SuccessAction<UseRedeemCodeResultDTO> success,
                             FailAction fail) = 0;
  virtual void ReportUserData(SuccessAction<void> success, FailAction fail) = 0;
};

}  // namespace Tamber
