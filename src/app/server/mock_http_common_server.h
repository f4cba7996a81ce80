#pragma once

#include "app/server/i_common_server.h"
#include "engine/types/instance.h"

namespace Tamber {

// Refuses everything, to show what that means:
//   HttpCommonServerMgr::INSTANCE->commonServer = MockHttpCommonServer::INSTANCE;
class MockHttpCommonServer : public ICommonServer {
 public:
  static constexpr Instance<MockHttpCommonServer> INSTANCE{};

  void Init() override {}
  void GetLatestVersion(SuccessAction<LatestVersionDTO>, FailAction fail) override { Refuse(fail); }
  void GetAdConfigList(const std::string&, SuccessAction<GetAdConfigListDTO>, FailAction fail) override {
    Refuse(fail);
  }
  void GetGameConfigList(SuccessAction<GetGameConfigListDTO>, FailAction fail) override { Refuse(fail); }
  void GetConfigList(const std::string&, SuccessAction<GetConfigListDTO>, FailAction fail) override {
    Refuse(fail);
  }
  void UseRedeemCode(const std::string&, SuccessAction<UseRedeemCodeResultDTO>, FailAction fail) override {
    Refuse(fail);
  }
  void ReportUserData(SuccessAction<void>, FailAction fail) override { Refuse(fail); }

 private:
  static void Refuse(const FailAction& fail) {
    if (fail) fail(static_cast<int>(BaseErrorCode::LOCAL_ERROR), "Mock Method Not implement");
  }
};

}  // namespace Tamber
