/*
 * Builds each request for the Get and Post templates and hands it to HttpUtil. Header and common
 * parameters come from the overridable hooks, then the signature is added, then the values are
 * escaped. The signing members are read at every call, so a subclass has to set them before its
 * first request.
 */
#include "framework/http/base_http_server.h"

#include "engine/http/url_escape.h"
#include "framework/http/http_sign_util.h"

namespace Quillon {

void BaseHttpServer::HandleHttpResultCode(int code, const std::string& msg, const FailAction& fail) const {
  LogWarning("Unknown http code=[{0}], handle failed.", code);
  if (fail) fail(code, msg);
}

HttpFields BaseHttpServer::UrlEncode(HttpFields paramsDict) {
  for (auto& [key, value] : paramsDict) value = UrlEscape(value);
  return paramsDict;
}

// The signature covers the values as they are; they are escaped afterwards.
void BaseHttpServer::Send(bool isPost, const std::string& uri, const HttpFields& originParamDict,
                          HttpUtil::Callback callback, int timeoutSecond) const {
  HttpFields header = GetHeader();
  HttpFields params = MergeCommonParams(originParamDict);
  // Without a server domain nothing is signed, but the request still goes to HttpUtil, which
  // decides how it fails.
  const bool isSigned = apiSign && !serverDomain.empty();
  if (isSigned && signPosition == HttpSignPosition::SIGN_HEADER) {
    header = HttpSignUtil::SignHeader(appId, appSecret, header, params);
  } else if (isSigned) {
    params = HttpSignUtil::SignParam(appId, appSecret, params);
  }
  if (urlEncodeParam) params = UrlEncode(std::move(params));
  const std::string url = serverDomain + uri;
  if (isPost) {
    HttpUtil::Post(url, params, std::move(callback), header, timeoutSecond);
  } else {
    HttpUtil::Get(url, params, std::move(callback), header, timeoutSecond);
  }
}

}  // namespace Quillon
