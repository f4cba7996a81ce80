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
std::string GetReason(const std::string& url, const HttpAnswer& answer) {
  const std::string words =
      HasServer(url) ? "" : LocalizationMgr::INSTANCE->GetLocalizationText("tips_net_error");
  return words.empty() ? answer.error : words;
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
  SendOff({.url = uri, .onAnswer = [=](const HttpAnswer& answer) {
             std::shared_ptr<Pixels> image = answer.error.empty() ? ReadPng(answer.body) : nullptr;
             if (image) {
               if (callback) callback(std::move(image));
               return;
             }
             const std::string error = answer.error.empty() ? "no picture" : answer.error;
             if (fallCallback) fallCallback(answer.status, error);
             LogWarning("GetImage error:{0}", error);
           }});
}

std::string HttpUtil::BuildUrl(const std::string& url, const HttpFields& queryDict) {
  std::string query;
  for (const auto& [key, value] : queryDict) query += (query.empty() ? "" : "&") + key + "=" + value;
  return url + (url.find('?') == std::string::npos ? "?" : "&") + query;
}

void HttpUtil::AddHeader(HttpRequest& request, const HttpFields& headerDict) {
  for (const auto& [key, value] : headerDict) request.headers[key] = value;
}

void HttpUtil::Send(HttpRequest request, const HttpFields& headerDict, Callback callback) {
  AddHeader(request, headerDict);
  request.onAnswer = [callback, url = request.url](const HttpAnswer& answer) {
    if (answer.error.empty()) {
      LogInfo("Request success, Response={0}", answer.body);
      if (callback) callback->OnSuccess(answer.body);
    } else {
      if (HasServer(url)) LogWarning("Request fail, url={0}, error={1}", url, answer.error);
      if (callback) callback->OnFail(answer.status, GetReason(url, answer));
    }
  };
  SendOff(std::move(request));
}

void HttpUtil::SendOff(HttpRequest request) {
  if (!HasServer(request.url)) LogInfoOnce("no server is set, so requests fail");
  if (instance) {
    instance->client.Send(std::move(request));
  } else {
    request.onAnswer({0, "", "HttpUtil is not initialised"});
  }
}

}  // namespace Quillon
