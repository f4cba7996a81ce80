#pragma once

#include <functional>
#include <memory>
#include <string>

#include "framework/json_util.h"

namespace Quillon {

// Gets the answer to a request: one of the two, once.
class IWebRequestCallback {
 public:
  virtual ~IWebRequestCallback() = default;
  virtual void OnSuccess(const std::string& content) = 0;
  virtual void OnFail(int httpCode, const std::string& errMsg) = 0;  // the code is 0 when no answer came
};

// Keeps the answer and hands it to an action. Either action may be missing.
class WebRequestResult : public IWebRequestCallback {
 public:
  using SuccessAction = std::function<void(const std::string& content)>;
  using FailAction = std::function<void(int code, const std::string& errMsg)>;

  WebRequestResult(SuccessAction success, FailAction fail)
      : successAction(std::move(success)), failAction(std::move(fail)) {}

  void OnSuccess(const std::string& content) override;
  void OnFail(int httpCode, const std::string& errMsg) override;
  virtual std::string ToString() const;

  bool Done = false;
  bool Success = false;
  std::string Content;
  int HttpCode = 0;  // 200 after any success
  std::string ErrMsg;

 protected:
  // What is thrown in there reaches the fail action.
  void RunSuccessAction(const std::function<void()>& action) const;

 private:
  SuccessAction successAction;
  FailAction failAction;
};

// The same for an answer that is a T in JSON; any other text gives null.
template <class T>
class JsonWebRequestResult : public WebRequestResult {
 public:
  using ResultAction = std::function<void(const std::shared_ptr<T>& result)>;

  JsonWebRequestResult(ResultAction success, FailAction fail)
      : WebRequestResult(
            [this](const std::string& content) {
              const std::shared_ptr<T> result = JsonUtil::ToObject<T>(content);
              RunSuccessAction([&] { OnSuccess(result); });
            },
            std::move(fail)),
        successAction(std::move(success)) {}

  using WebRequestResult::OnSuccess;
  void OnSuccess(const std::shared_ptr<T>& result) {
    if (successAction) successAction(result);
  }

 private:
  ResultAction successAction;
};

}  // namespace Quillon
