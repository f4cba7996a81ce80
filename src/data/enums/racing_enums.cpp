#include "data/enums/racing_enums.h"

#include "data/enums/enum_texts.h"
#include "engine/platform/log.h"
#include "framework/random_util.h"

namespace Tamber {

std::string RacingRoadTypeEnumHelper::GetName(RacingRoadTypeEnum type) {
  static constexpr EnumText<RacingRoadTypeEnum> NAMES[] = {
      {RacingRoadTypeEnum::HIGHWAY, "racing_contest_road_gonglu"},
      {RacingRoadTypeEnum::CROSS_COUNTRY, "racing_contest_road_yueye"},
      {RacingRoadTypeEnum::RACING_ROAD, "racing_contest_road_saidao"},
  };
  if (const auto* name = FindBy(NAMES, &EnumText<RacingRoadTypeEnum>::first, type)) return name->second;
  LogError("unknown road:{0}", static_cast<int>(type));
  return {};
}

RacingCarPartIdEnum RacingCarPartIdEnumUtil::Random() {
  return RandomUtil::RandomEnumValue<RacingCarPartIdEnum>();
}

}  // namespace Tamber
