#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/records/push_config.h"
#include "engine/types/instance.h"

namespace Tamber {

// Plans push notifications for a player who is away. Nobody delivers them: a plan ends in the log.
class PushMgr {
 public:
  static constexpr Instance<PushMgr> INSTANCE{};
  static constexpr std::int64_t HOUR_SECOND = 3'600'000;  // milliseconds, in fact

  void Init();
  void OnPause();
  void OnResume();
  void CancelAllNotify() { SavePushDate(); }  // nothing was handed on that could be cancelled

 private:
  struct PushData {
    std::int64_t firstUserEnterGameTime = 0;  // ever
    std::int64_t lastUserEnterGameTime = 0;
    std::int64_t lastUserPauseGameTime = 0;
    FIELDS(PushData, firstUserEnterGameTime, lastUserEnterGameTime, lastUserPauseGameTime)
  };

  void Plan(const PushConfig& config) const;
  static bool PlanAt(const PushConfig& config, std::int64_t timeMs);  // false when that has passed
  void SavePushDate() const;

  std::vector<PushConfig> pushConfigList;
  PushData pushData;
  bool hasInit = false;
};

}  // namespace Tamber
