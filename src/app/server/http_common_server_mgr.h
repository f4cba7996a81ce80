#pragma once

#include "app/server/i_common_server.h"
#include "engine/types/instance.h"

namespace Tamber {

// The way of the whole game to the operations server.
class HttpCommonServerMgr : public ICommonServer {
 public:
  static constexpr Instance<HttpCommonServerMgr> INSTANCE{};

  HttpCommonServerMgr();
  ICommonServer* commonServer;  // the real one, unless a test has put another one here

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
};

}  // namespace Tamber
