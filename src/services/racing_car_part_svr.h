#pragma once

#include "data/records/racing_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// Parts for the racing cars: one record for each kind.
class RacingCarPartSvr : public RecordSvr<std::vector<std::shared_ptr<RacingCarPartData>>> {
 public:
  static constexpr Instance<RacingCarPartSvr> INSTANCE{};
  RacingCarPartSvr() : RecordSvr(StorageKeyConfig::RACING_CAR_PART) {}

  int GetCarPartNum(RacingCarPartIdEnum id) const;
  int GetAllRacingCarPartNum() const;  // of all kinds together

  // False, with nothing changed, for an unknown kind, for no parts at all, and for more than there are.
  bool AddCarPart(int id, int num);
  bool ReduceCarPart(RacingCarPartIdEnum id, int num);
  void CheatAddCarPart();  // five of each kind

 private:
  void AfterLoad() override;
};

}  // namespace Tamber
