/*
 * Carries requests from static calls to the HttpClient of one shared component. Get and Post go
 * through Send, which adds the headers and wraps the callback, and then through SendOff, which
 * needs the instance that Init makes. GetImage skips Send and decodes the body itself. Answers
 * come back through onResponse when OnFrame polls the client.
 */
#include "framework/http/http_util.h"

#include "engine/drawing/png.h"
#include "framework/game_obj_util.h"
#include "framework/localization_mgr.h"

namespace Quillon {

const ComponentRegistration<HttpUtil> HttpUtil::registration;

namespace {

// An address has no "https://" when the settings name no server.
bool HasServer(const std::string& url) { return url.find("://") != std::string::npos; }

// Windows show it as it is, and most players have no server.
std::string GetReason(const std::string& url, const HttpResponse& response) {
  // Without a server the translated hint replaces the technical error; if the translation is
  // empty, the error is used after all.
  const std::string words =
      HasServer(url) ? "" : LocalizationMgr::INSTANCE->GetLocalizationText("tips_net_error");
  return words.empty() ? response.error : words;
}

}  // namespace

void HttpUtil::Init() {
  LogInfo("HttpUtil Init");
  if (instance) {
    LogInfo("instance not null, don't need init");
    return;
  }
  instance = GameObjUtil::GetInstanceOrCreate<HttpUtil>();
}

void HttpUtil::Get(const std::string& url, const HttpFields& queryDict, Callback callback,
                   const HttpFields& headerDict, int timeout) {
  Get(BuildUrl(url, queryDict), std::move(callback), headerDict, timeout);
}

void HttpUtil::Get(const std::string& url, Callback callback, const HttpFields& headerDict, int timeout) {
  LogInfo("Get url={0}", url);
  Send({.url = url, .timeoutSeconds = timeout}, headerDict, std::move(callback));
}

void HttpUtil::Post(const std::string& url, HttpFields formFields, Callback callback,
                    const HttpFields& headerDict, int timeout) {
  LogInfo("Post url={0}, params={1}", url, JsonUtil::ToString(formFields));
  Send({.url = url, .form = std::move(formFields), .timeoutSeconds = timeout}, headerDict,
       std::move(callback));
}

void HttpUtil::GetImage(const std::string& uri, std::function<void(std::shared_ptr<Pixels>)> callback,
                        std::function<void(int, const std::string&)> fallCallback) {
  SendOff({.url = uri, .onResponse = [=](const HttpResponse& response) {
             // A body is decoded only when the transfer had no error. A null image after that
             // means the answer was no readable PNG, which is reported as "no picture" with the
             // status of the response.
             std::shared_ptr<Pixels> image = response.error.empty() ? ReadPng(response.body) : nullptr;
             if (image) {
               if (callback) callback(std::move(image));
               return;
             }
             const std::string error = response.error.empty() ? "no picture" : response.error;
             if (fallCallback) fallCallback(response.status, error);
             LogWarning("GetImage error:{0}", error);
           }});
}

std::string HttpUtil::BuildUrl(const std::string& url, const HttpFields& queryDict) {
  std::string query;
  for (const auto& [key, value] : queryDict) query += (query.empty() ? "" : "&") + key + "=" + value;
  // An address that already has a query is continued: "a?x=1" with y=2 becomes "a?x=1&y=2", while
  // "a" becomes "a?y=2".
  return url + (url.find('?') == std::string::npos ? "?" : "&") + query;
}

void HttpUtil::AddHeader(HttpRequest& request, const HttpFields& headerDict) {
  // A header that the request already has under the same key is overwritten.
  for (const auto& [key, value] : headerDict) request.headers[key] = value;
}

void HttpUtil::Send(HttpRequest request, const HttpFields& headerDict, Callback callback) {
  AddHeader(request, headerDict);
  // The lambda keeps its own copy of the address, because the request is moved away below and the
  // answer comes later.
  request.onResponse = [callback, url = request.url](const HttpResponse& response) {
    if (response.error.empty()) {
      LogInfo("Request success, Response={0}", response.body);
      if (callback) callback->OnSuccess(response.body);
    } else {
      if (HasServer(url)) LogWarning("Request fail, url={0}, error={1}", url, response.error);
      if (callback) callback->OnFail(response.status, GetReason(url, response));
    }
  };
  SendOff(std::move(request));
}

void HttpUtil::SendOff(HttpRequest request) {
  if (!HasServer(request.url)) LogInfoOnce("no server is set, so requests fail");
  if (instance) {
    instance->client.Send(std::move(request));
  } else {
    // Without an instance the failure is reported at once, before the call returns, with status 0.
    // The handler must therefore be set before SendOff is called.
    request.onResponse({0, "", "HttpUtil is not initialised"});
  }
}

}  // namespace Quillon
