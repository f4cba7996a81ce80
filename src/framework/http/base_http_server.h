#pragma once

#include "framework/http/base_result.h"
#include "framework/http/http_util.h"

namespace Quillon {

ENUMERATION(HttpSignPosition, SIGN_HEADER = 1, SIGN_PARAM = 2)

// The base of the clients of JSON servers: adds the parameters that every request has, signs and escapes
// them, and takes the answer out of its envelope. A request ends in one of its two actions; either may be
// missing.
class BaseHttpServer {
 public:
  template <class T>
  using SuccessAction =
      std::function<void(const std::shared_ptr<T>& data)>;  // null when the server sent no data
  // The code is the server's own, the HTTP status, or -1 for what went wrong here.
  using FailAction = WebRequestResult::FailAction;

  virtual ~BaseHttpServer() = default;

  // The same parameters with escaped values.
  static HttpFields UrlEncode(HttpFields paramsDict);

  template <class T>
  void Get(const std::string& uri, const HttpFields& originParamDict, SuccessAction<T> success,
           FailAction fail, int timeoutSecond = HttpUtil::WEB_REQUEST_TIMEOUT) {
    Send(false, uri, originParamDict, GetInnerRequestCallBack<T>(std::move(success), std::move(fail)),
         timeoutSecond);
  }
  template <class T>
  void Post(const std::string& uri, const HttpFields& originParamDict, SuccessAction<T> success,
            FailAction fail, int timeoutSecond = HttpUtil::WEB_REQUEST_TIMEOUT) {
    Send(true, uri, originParamDict, GetInnerRequestCallBack<T>(std::move(success), std::move(fail)),
         timeoutSecond);
  }

 protected:
  virtual HttpFields GetHeader() const { return {}; }
  virtual HttpFields MergeCommonParams(const HttpFields& originParams) const { return originParams; }
  // An answer that is a refusal.
  virtual void HandleHttpResultCode(int code, const std::string& msg, const FailAction& fail) const;

  std::string serverDomain;  // what every address begins with
  std::string appId, appSecret;
  bool apiSign = true;
  HttpSignPosition signPosition = HttpSignPosition::SIGN_HEADER;
  bool urlEncodeParam = true;

 private:
  void Send(bool isPost, const std::string& uri, const HttpFields& originParamDict,
            HttpUtil::Callback callback, int timeoutSecond) const;

  template <class T>
  HttpUtil::Callback GetInnerRequestCallBack(SuccessAction<T> success, FailAction fail) const {
    return std::make_shared<JsonWebRequestResult<BaseResult<T>>>(
        [this, success = std::move(success), fail](const std::shared_ptr<BaseResult<T>>& result) {
          LogInfo("GetInnerRequestCallback result: {0}", JsonUtil::ToString(result));
          if (!result) {
            if (fail) fail(static_cast<int>(BaseErrorCode::LOCAL_ERROR), "Request result is null");
          } else if (result->Error()) {
            HandleHttpResultCode(result->code, result->msg, fail);
          } else if (success) {
            success(result->data);
          }
        },
        fail);
  }
};

}  // namespace Quillon
