#include "services/racing_support_svr.h"

#include "app/events/feature_events.h"
#include "data/constants/racing_module_config.h"
#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/date_util.h"
#include "services/damaged_record.h"
#include "services/racing_car_part_svr.h"

template class engine::Instance<Tamber::RacingSupportSvr>;

namespace Tamber {

using Rules = RacingModuleConfig;

void RacingSupportSvr::CreateData() {
  data.specialSupportDefaultSelectId = Rules::SPECIAL_SUPPORT_DEFAULT_SELECT_PART_ID;
}

void RacingSupportSvr::AfterLoad() {
  ClampToRange("normal supports", data.normalSupportNum, 0);
  ClampToRange("special supports", data.specialSupportNum, 0,
               data.normalSupportNum / Rules::SPECIAL_SUPPORT_NUM_TO_NORMAL_SUPPORT_NUM_RATE);
  if (data.specialSupportDefaultSelectId < RacingCarPartIdEnum::HANG_SYSTEM ||
      data.specialSupportDefaultSelectId > RacingCarPartIdEnum::STEEL_PLATE) {
    CreateData();
  }
}

// ---- Normal support ----

std::int64_t RacingSupportSvr::GetNormalSupportRestTimeMs() {
  const std::int64_t now = DateUtil::GetCurMillisecond();
  std::int64_t passed = DateUtil::GetPassedMillisecond(data.lastNormalReceiveTimeMs, now);
  if (passed < 0) {  // the clock was ahead, and must not make the player wait for it
    data.lastNormalReceiveTimeMs = now;
    passed = 0;
    MarkSave();
  }
  return std::max<std::int64_t>(Rules::NORMAL_SUPPORT_FREE_RECEIVE_INTERVAL_MS - passed, 0);
}

RacingSupportSvr::Parts RacingSupportSvr::ReceiveNormalSupportByTime() {
  if (!CheckCanFreeReceiveNormalSupport()) {
    LogError("can't free receive normal support!");
    return {};
  }
  data.lastNormalReceiveTimeMs = DateUtil::GetCurMillisecond();
  Parts parts = ReceiveNormalSupport();
  RacingSupportEventHolder::ON_RECEIVE_NORMAL_SUPPORT.Invoke();
  return parts;
}

RacingSupportSvr::Parts RacingSupportSvr::ReceiveNormalSupportByAd() { return ReceiveNormalSupport(); }

RacingSupportSvr::Parts RacingSupportSvr::ReceiveNormalSupport() {
  Parts parts;
  for (int n = RandomUtil::RandomInclude(Rules::NORMAL_SUPPORT_REWARD_CAR_PART_NUM_RANGE); n > 0; --n) {
    const RacingCarPartIdEnum id = RacingCarPartIdEnumUtil::Random();
    RacingCarPartData* part = FindBy(parts, &RacingCarPartData::id, id);
    ++(part ? *part : parts.emplace_back(RacingCarPartData{.id = id})).num;
  }
  ++data.normalSupportNum;
  MarkSave();
  RacingCarPartSvr::INSTANCE->AddCarPart(parts);
  return parts;
}

// ---- Special support ----

int RacingSupportSvr::GetSpecialSupportNeedRemainNormalSupportNum() const {
  return std::max(0, Rules::SPECIAL_SUPPORT_NUM_TO_NORMAL_SUPPORT_NUM_RATE * (data.specialSupportNum + 1) -
                         data.normalSupportNum);
}

int RacingSupportSvr::ReceiveSpecialSupport(RacingCarPartIdEnum id) {
  if (!CheckCanReceiveSpecialSupport()) return 0;
  ++data.specialSupportNum;
  UpdateSpecialSupportDefaultSelectId(id);
  const int num = RandomUtil::RandomInclude(Rules::SPECIAL_SUPPORT_REWARD_CAR_PART_NUM_RANGE);
  RacingCarPartSvr::INSTANCE->AddCarPart(static_cast<int>(id), num);
  return num;
}

void RacingSupportSvr::UpdateSpecialSupportDefaultSelectId(RacingCarPartIdEnum id) {
  data.specialSupportDefaultSelectId = id;
  MarkSave();
}

}  // namespace Tamber
