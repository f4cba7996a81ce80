#pragma once

#include "framework/plugins/i_analysis_mgr.h"
#include "framework/plugins/native_side.h"

namespace Quillon {

// The native service that counts milestones. It hears of nothing but those that have a token.
class AdjustAnalysisMgr : public IAnalysisMgr {
 public:
  static AdjustAnalysisMgr* GetInstance() {
    static AdjustAnalysisMgr instance;
    return &instance;
  }

  void Init(const std::function<void()>& complete) override { complete(); }
  void LogEvent(const std::string&, const OrderedMap<std::string, std::string>&) override {}
  void OnUserLogin(const std::string&, bool) override {}
  void OnAppResume() override {}
  void OnAppPause() override {}

  void LogEventToken(const std::string& eventToken) {
    CallNative("com.zovododevi.adjust_analysis.AdjustAnalysisMgr", "LogEventToken", {eventToken});
  }
};

}  // namespace Quillon
