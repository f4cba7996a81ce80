#include "services/racing_car_part_svr.h"

#include "data/lookup.h"
#include "data/tables/racing_car_config_accessor.h"
#include "engine/types/make_instance.h"
#include "services/damaged_record.h"

template class engine::Instance<Tamber::RacingCarPartSvr>;

namespace Tamber {

void RacingCarPartSvr::AfterLoad() {
  EraseDuplicates("racing car part", data, [](const auto& part) { return static_cast<int>(part->id); });
  for (const RacingCarPartConfig& config : RacingCarConfigAccessor::INSTANCE->GetAllRacingCarPartConfig()) {
    if (FindBy(data, &RacingCarPartData::id, config.id)) continue;
    data.push_back(std::make_shared<RacingCarPartData>(RacingCarPartData{.id = config.id}));
    MarkSave();
  }
  for (const auto& part : data) ClampToRange("number of racing car parts", part->num, 0, MOST_OF_A_KIND);
}

RacingCarPartSvr::DataPtr RacingCarPartSvr::GetRacingCarPartDataById(int id) const {
  const DataPtr* part = FindBy(data, &RacingCarPartData::id, static_cast<RacingCarPartIdEnum>(id));
  return part ? *part : nullptr;
}

int RacingCarPartSvr::GetCarPartNum(RacingCarPartIdEnum id) const {
  const DataPtr part = GetRacingCarPartDataById(static_cast<int>(id));
  return part ? part->num : 0;
}

int RacingCarPartSvr::GetAllRacingCarPartNum() const {
  int num = 0;
  for (const auto& part : data) num += part->num;
  return num;
}

bool RacingCarPartSvr::AddCarPart(int id, int num) {
  const DataPtr part = GetRacingCarPartDataById(id);
  if (num <= 0) {
    LogError("invalid num:{0}", num);
  } else if (!part) {
    LogError("can't find data for id:{0}", id);
  } else {
    AddSaturating(part->num, num, MOST_OF_A_KIND);
    MarkSave();
    return true;
  }
  return false;
}

bool RacingCarPartSvr::AddCarPart(const std::vector<RacingCarPartData>& list) {
  for (const RacingCarPartData& part : list) AddCarPart(static_cast<int>(part.id), part.num);
  return true;
}

bool RacingCarPartSvr::ReduceCarPart(RacingCarPartIdEnum id, int num) {
  const DataPtr part = GetRacingCarPartDataById(static_cast<int>(id));
  if (num <= 0) {
    LogError("invalid num:{0}", num);
  } else if (!part) {
    LogError("can't find data for id:{0}", static_cast<int>(id));
  } else if (part->num < num) {
    LogError("invalid. remain num:{0} < need num:{1}", part->num, num);
  } else {
    part->num -= num;
    MarkSave();
    return true;
  }
  return false;
}

void RacingCarPartSvr::CheatAddCarPart() {
  for (const auto& part : data) AddCarPart(static_cast<int>(part->id), 5);
}

}  // namespace Tamber
