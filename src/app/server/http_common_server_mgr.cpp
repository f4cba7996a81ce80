#include "app/server/http_common_server_mgr.h"

#include "app/server/http_common_server.h"
#include "engine/types/make_instance.h"

template class engine::Instance<Tamber::HttpCommonServerMgr>;

namespace Tamber {

HttpCommonServerMgr::HttpCommonServerMgr() : commonServer(HttpCommonServer::INSTANCE) {}

void HttpCommonServerMgr::Init() { commonServer->Init(); }

void HttpCommonServerMgr::GetLatestVersion(SuccessAction<LatestVersionDTO> success, FailAction fail) {
  commonServer->GetLatestVersion(std::move(success), std::move(fail));
}

void HttpCommonServerMgr::GetAdConfigList(const std::string& region,
                                          SuccessAction<GetAdConfigListDTO> success, FailAction fail) {
  commonServer->GetAdConfigList(region, std::move(success), std::move(fail));
}

void HttpCommonServerMgr::GetGameConfigList(SuccessAction<GetGameConfigListDTO> success, FailAction fail) {
  commonServer->GetGameConfigList(std::move(success), std::move(fail));
}

void HttpCommonServerMgr::GetConfigList(const std::string& region, SuccessAction<GetConfigListDTO> success,
                                        FailAction fail) {
  commonServer->GetConfigList(region, std::move(success), std::move(fail));
}

void HttpCommonServerMgr::UseRedeemCode(const std::string& redeemCode,
                                        SuccessAction<UseRedeemCodeResultDTO> success, FailAction fail) {
  commonServer->UseRedeemCode(redeemCode, std::move(success), std::move(fail));
}

void HttpCommonServerMgr::ReportUserData(SuccessAction<void> success, FailAction fail) {
  commonServer->ReportUserData(std::move(success), std::move(fail));
}

}  // namespace Tamber
