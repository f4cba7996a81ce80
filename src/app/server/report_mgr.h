#pragma once

#include "engine/types/instance.h"
#include "framework/http/http_util.h"

namespace Tamber {

// Sends unsigned reports about faults and figures. From the editor nothing is sent, only logged.
class ReportMgr {
 public:
  static constexpr Instance<ReportMgr> INSTANCE{};
  using Callback = std::shared_ptr<WebRequestResult>;

  void ReportException(const std::string& position, const HttpFields& param, Callback callback) const {
    Report("ReportException", "/report/e/" + position, param, std::move(callback));
  }
  void ReportStatistics(const std::string& eventName, const HttpFields& param, Callback callback) const {
    Report("ReportStatic", "/report/s/" + eventName, param, std::move(callback));
  }

 private:
  static void Report(const char* kind, const std::string& uri, const HttpFields& param, Callback callback);
  static HttpFields AddCommonReportParams(HttpFields param);
};

}  // namespace Tamber
