#pragma once

#include "data/records/racing_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// Parts for the racing cars: one record for each kind.
class RacingCarPartSvr : public RecordSvr<std::vector<std::shared_ptr<RacingCarPartData>>> {
 public:
  static constexpr Instance<RacingCarPartSvr> INSTANCE{};
  RacingCarPartSvr() : RecordSvr(StorageKeyConfig::RACING_CAR_PART) {}

  using DataPtr = std::shared_ptr<RacingCarPartData>;
  const std::vector<DataPtr>& GetAllRacingCarPartDataList() const { return data; }
  DataPtr GetRacingCarPartDataById(int id) const;  // null without a record
  int GetCarPartNum(RacingCarPartIdEnum id) const;
  int GetAllRacingCarPartNum() const;  // of all kinds together

  // False, with nothing changed, for an unknown kind, for no parts at all, and for more than there are.
  bool AddCarPart(int id, int num);
  bool AddCarPart(const std::vector<RacingCarPartData>& list);  // each of them, in one go
  bool ReduceCarPart(RacingCarPartIdEnum id, int num);
  void CheatAddCarPart();  // five of each kind

 private:
  void AfterLoad() override;
};

}  // namespace Tamber
