#pragma once

#include <functional>
#include <string>

#include "engine/types/ordered_map.h"
#include "framework/names.h"

namespace Quillon {

// A service that wants to know how the game is played.
class IAnalysisMgr {
 public:
  virtual ~IAnalysisMgr() = default;
  virtual void Init(const std::function<void()>& complete) = 0;
  virtual void LogEvent(const std::string& eventId,
                        const OrderedMap<std::string, std::string>& eventData) = 0;
  virtual void OnUserLogin(const std::string& userId, bool isNewUser) = 0;
  virtual void OnAppResume() = 0;
  virtual void OnAppPause() = 0;
};

}  // namespace Quillon
