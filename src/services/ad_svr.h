#pragma once

#include "data/records/ad_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Counts advertisements.
class AdSvr : public RecordSvr<AdTotalData> {
 public:
  static constexpr Instance<AdSvr> INSTANCE{};
  AdSvr() : RecordSvr(StorageKeyConfig::AD) {}

  void ClickAd() {}
  void ShowAd() {}
  void PlayAdSuccess() {}
};

}  // namespace Tamber::inline Service
