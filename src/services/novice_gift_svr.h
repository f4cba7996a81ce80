#pragma once

#include "data/records/feature_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// The gift for newcomers.
class NoviceGiftSvr : public RecordSvr<NoviceGiftData> {
 public:
  static constexpr Instance<NoviceGiftSvr> INSTANCE{};
  NoviceGiftSvr() : RecordSvr(StorageKeyConfig::NOVICE_GIFT) {}

  void OnEachRefresh(int /*ms*/) {}
  void StartRestTime() {}
  std::int64_t GetRestTime() { return 0; }
  bool GetHaveShow() { return false; }
  void NoviceGiftHaveShow() {}
  void GetNoviceGift() {}
};

}  // namespace Tamber::inline Service
