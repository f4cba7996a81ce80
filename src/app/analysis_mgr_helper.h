#pragma once

#include <vector>

#include "engine/types/instance.h"
#include "framework/plugins/i_analysis_mgr.h"

namespace Tamber {

// Writes into the log how the game is played, and tells the services that want to know.
class AnalysisMgrHelper {
 public:
  static constexpr Instance<AnalysisMgrHelper> INSTANCE{};

  void Init(const std::function<void()>& complete);  // finds out which services there are
  void LogEvent(const std::string& eventId, const OrderedMap<std::string, std::string>& data) const;
  void OnUserLogin(const std::string& userId, bool isNewUser) const;
  void OnAppPause() const;
  void OnAppResume() const;

 private:
  std::vector<IAnalysisMgr*> analysisMgrList;
};

}  // namespace Tamber
