#pragma once

#include "engine/drawing/pixels.h"
#include "engine/http/http_client.h"
#include "engine/objects/component.h"
#include "framework/http/web_request_result.h"

namespace Quillon {

// The way of all game code to the web. Answers come in a later frame, and in the order in which they arrive.
// The callback may be null.
class HttpUtil : public Component {
 public:
  using Callback = std::shared_ptr<IWebRequestCallback>;
  static constexpr int WEB_REQUEST_TIMEOUT = 5;  // seconds; 0 would be none

  inline static Ref<HttpUtil> instance;
  SHARED_COMPONENT(HttpUtil, Component)

  static void Init();  // before the first request

  // Names and values of the query are put into the address as they are.
  static void Get(const std::string& url, const HttpFields& queryDict, Callback callback,
                  const HttpFields& headerDict = {}, int timeout = WEB_REQUEST_TIMEOUT);
  static void Get(const std::string& url, Callback callback, const HttpFields& headerDict = {},
                  int timeout = WEB_REQUEST_TIMEOUT);
  static void Post(const std::string& url, HttpFields formFields, Callback callback,
                   const HttpFields& headerDict = {}, int timeout = WEB_REQUEST_TIMEOUT);
  // `fallCallback` gets the status and what went wrong, which may be that the answer is no PNG picture.
  static void GetImage(const std::string& uri, std::function<void(std::shared_ptr<Pixels>)> callback,
                       std::function<void(int, const std::string&)> fallCallback);
  static std::string BuildUrl(const std::string& url, const HttpFields& queryDict);
  static void AddHeader(HttpRequest& request, const HttpFields& headerDict);

  void OnFrame() override { client.Poll(); }

 private:
  static void Send(HttpRequest request, const HttpFields& headerDict, Callback callback);
  static void SendOff(HttpRequest request);

  HttpClient client;
};

}  // namespace Quillon
