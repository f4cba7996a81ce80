#pragma once

#include "data/records/racing_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// Gifts of parts from the fans. A normal one holds a few parts of any kind and is free every three hours; an
// advertisement brings another at any time. Every fourth of them earns a special one, of a kind that the
// player chooses.
class RacingSupportSvr : public RecordSvr<RacingSupportData> {
 public:
  using Parts = std::vector<RacingCarPartData>;

  static constexpr Instance<RacingSupportSvr> INSTANCE{};
  RacingSupportSvr() : RecordSvr(StorageKeyConfig::RACING_SUPPORT) {}

  std::int64_t GetNormalSupportLastReceiveTimeMs() const { return data.lastNormalReceiveTimeMs; }
  std::int64_t GetNormalSupportRestTimeMs();  // until the next free one; 0 when it is there
  bool CheckCanFreeReceiveNormalSupport() { return GetNormalSupportRestTimeMs() == 0; }
  // The parts received, which the player already has; none when no free support is due.
  Parts ReceiveNormalSupportByTime();
  Parts ReceiveNormalSupportByAd();

  int GetSpecialSupportNeedRemainNormalSupportNum() const;  // normal ones until the next special one
  bool CheckCanReceiveSpecialSupport() const { return GetSpecialSupportNeedRemainNormalSupportNum() == 0; }
  int ReceiveSpecialSupport(RacingCarPartIdEnum id);  // the number of parts, or 0 when none is earned
  // The kind that is offered first.
  RacingCarPartIdEnum GetSpecialSupportDefaultSelectId() const { return data.specialSupportDefaultSelectId; }
  void UpdateSpecialSupportDefaultSelectId(RacingCarPartIdEnum id);

 private:
  void CreateData() override;
  void AfterLoad() override;
  Parts ReceiveNormalSupport();
};

}  // namespace Tamber
