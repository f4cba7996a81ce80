/*
 * Maps racing enumerations to language keys and draws a random car part. Both GetName methods keep
 * a constant table of pairs and hand it to NameOf, which does the search and deals with a missing
 * entry. What they return is a key, still to be translated by the caller.
 */
#include "data/enums/racing_enums.h"

#include "data/enums/enum_texts.h"
#include "engine/platform/log.h"
#include "framework/random_util.h"

namespace Tamber {

namespace {

// Taking the array by reference lets the compiler deduce N, so tables of different lengths, here
// four and three rows, share this one search.
template <class Enumeration, std::size_t N>
std::string NameOf(const EnumText<Enumeration> (&names)[N], Enumeration type) {
  if (const auto* name = FindBy(names, &EnumText<Enumeration>::first, type)) return name->second;
  // Reached for a number outside the table, such as a 0 where the members start at 1; the caller
  // then gets an empty key and no exception.
  LogError("unknown load type:{0}", static_cast<int>(type));
  return {};
}

}  // namespace

std::string RacingAttributeTypeEnumHelper::GetName(RacingAttributeTypeEnum type) {
  static constexpr EnumText<RacingAttributeTypeEnum> NAMES[] = {
      {RacingAttributeTypeEnum::SPEED, "racing_car_attribute_sudu"},
      {RacingAttributeTypeEnum::ACCELERATION, "racing_car_attribute_biansu"},
      {RacingAttributeTypeEnum::WHEEL, "racing_car_attribute_zhuanxiang"},
      {RacingAttributeTypeEnum::STRIKE_POWER, "racing_car_attribute_naizhuang"},
  };
  return NameOf(NAMES, type);
}

std::string RacingRoadTypeEnumHelper::GetName(RacingRoadTypeEnum type) {
  static constexpr EnumText<RacingRoadTypeEnum> NAMES[] = {
      {RacingRoadTypeEnum::HIGHWAY, "racing_contest_road_gonglu"},
      {RacingRoadTypeEnum::CROSS_COUNTRY, "racing_contest_road_yueye"},
      {RacingRoadTypeEnum::RACING_ROAD, "racing_contest_road_saidao"},
  };
  return NameOf(NAMES, type);
}

RacingCarPartIdEnum RacingCarPartIdEnumUtil::Random() {
  return RandomUtil::RandomEnumValue<RacingCarPartIdEnum>();
}

}  // namespace Tamber
