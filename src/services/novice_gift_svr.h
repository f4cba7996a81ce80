#pragma once

#include "data/records/feature_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// A gift that newcomers are offered once, for some minutes of play.
class NoviceGiftSvr : public RecordSvr<NoviceGiftData> {
 public:
  static constexpr Instance<NoviceGiftSvr> INSTANCE{};
  NoviceGiftSvr() : RecordSvr(StorageKeyConfig::NOVICE_GIFT) {}

  void OnEachRefresh(int ms);

  void StartRestTime();
  std::int64_t GetRestTime() const { return data.restTimeMs; }  // 0 or less when there is no offer
  bool GetHaveShow() const { return data.haveShow; }            // or the gift was taken
  void NoviceGiftHaveShow();
  void GetNoviceGift();  // takes it

 private:
  void CreateData() override { LogWarning("first"); }
  void AfterLoad() override;
};

}  // namespace Tamber
