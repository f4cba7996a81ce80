#pragma once

#include "app/server/i_common_server.h"
#include "engine/types/instance.h"

namespace Tamber {

// The real one. Where it is, and the secret that it shares with the game, are settings; without them every
// request fails and is only logged.
class HttpCommonServer : public BaseHttpServer, public ICommonServer {
 public:
  static constexpr Instance<HttpCommonServer> INSTANCE{};
  template <class T>
  using SuccessAction = BaseHttpServer::SuccessAction<T>;
  using FailAction = BaseHttpServer::FailAction;

  void Init() override;
  void GetLatestVersion(SuccessAction<LatestVersionDTO> success, FailAction fail) override;
  void GetAdConfigList(const std::string& region, SuccessAction<GetAdConfigListDTO> success,
                       FailAction fail) override;
  void GetGameConfigList(SuccessAction<GetGameConfigListDTO> success, FailAction fail) override;
  void GetConfigList(const std::string& region, SuccessAction<GetConfigListDTO> success,
                     FailAction fail) override;
  void UseRedeemCode(const std::string& redeemCode, SuccessAction<UseRedeemCodeResultDTO> success,
                     FailAction fail) override;
  void ReportUserData(SuccessAction<void> success, FailAction fail) override;

 protected:
  HttpFields MergeCommonParams(const HttpFields& originParams) const override;
};

// "Android", "iPad" or "iPhone".
std::string GetGamePlatform();

}  // namespace Tamber
