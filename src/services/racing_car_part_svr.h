#pragma once

#include "data/records/racing_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// Parts for the racing cars: one record for each kind.
class RacingCarPartSvr : public RecordSvr<std::vector<std::shared_ptr<RacingCarPartData>>> {
 public:
  static constexpr Instance<RacingCarPartSvr> INSTANCE{};
  RacingCarPartSvr() : RecordSvr(StorageKeyConfig::RACING_CAR_PART) {}

  bool AddCarPart(int id, int num);

 private:
  void AfterLoad() override;
};

}  // namespace Tamber
