/*
 * Stores the outcome of a request and passes it to the matching action. OnSuccess and OnFail fill
 * the public fields before they call the action, so the action can already read them.
 */
#include "framework/http/web_request_result.h"

#include <typeinfo>

#include "framework/http/base_result.h"

namespace Quillon {

void WebRequestResult::OnSuccess(const std::string& content) {
  LogInfo("WebRequestResult.OnSuccess, content={0}", content);
  Content = content;
  Done = Success = true;
  // The callback interface passes no status on success, so 200 is entered for every one.
  HttpCode = 200;
  ErrMsg.clear();
  if (successAction) successAction(content);
}

void WebRequestResult::OnFail(int httpCode, const std::string& errMsg) {
  LogInfo("WebRequestResult.OnFail, errMsg={0}", errMsg);
  Done = true;
  Success = false;
  HttpCode = httpCode;
  ErrMsg = errMsg;
  Content.clear();
  if (failAction) failAction(httpCode, errMsg);
}

std::string WebRequestResult::ToString() const {
  const auto word = [](bool value) { return value ? "True" : "False"; };
  return fmt::format("{{Done={0}, Success={1}, Content={2}, HttpCode={3}, ErrMsg={4}}}", word(Done),
                     word(Success), Content, HttpCode, ErrMsg);
}

// An exception thrown by the action becomes a call of the fail action with code -1 and its text.
// Things thrown that are not std::exception pass through.
void WebRequestResult::RunSuccessAction(const std::function<void()>& action) const {
  try {
    action();
  } catch (const std::exception& e) {
    LogError("successAction fail, msg:{0}, source:{1}", e.what(), typeid(e).name());
    if (failAction) failAction(static_cast<int>(BaseErrorCode::LOCAL_ERROR), e.what());
  }
}

}  // namespace Quillon
