#pragma once

#include "data/records/ad_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Tells everybody who counts them that an advertisement was watched.
class AdPlatformSvr : public RecordSvr<AdPlatformTotalData> {
 public:
  static constexpr Instance<AdPlatformSvr> INSTANCE{};
  AdPlatformSvr() : RecordSvr(StorageKeyConfig::AD_PLATFORM) {}

  void AddAdCount() {}
  int GetTodayAdCount() { return 0; }
  int GetTotalAdCount() { return 0; }
  std::string GetCurLoginId() { return {}; }
  int GetCurLoginAdCount() { return 0; }
  void CheatAddAdCount(int /*num*/) {}
};

}  // namespace Tamber::inline Service
