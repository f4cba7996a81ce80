/*
 * Turns car model groups and ways of obtaining a model into text keys. Group keys are built from
 * the member's number, those of the ways are listed one by one.
 */
#include "data/enums/car_model_enums.h"

#include "data/enums/enum_texts.h"

namespace Tamber {

// Group A is number 1 and gives "car_group_name_1", so reordering the members would give groups
// each other's names.
std::string CarModelGroupIdEnumExtension::GetGroupNameKey(CarModelGroupIdEnum groupId) {
  return "car_group_name_" + std::to_string(static_cast<int>(groupId));
}

std::string CarModelGroupIdEnumExtension::GetGroupDescKey(CarModelGroupIdEnum groupId) {
  return "car_group_desc_" + std::to_string(static_cast<int>(groupId));
}

std::string CarModelObtainMethodEnumExtension::GetMethodNameKey(CarModelObtainMethodEnum method) {
  // A new way needs a row here, or TextOf throws for it.
  static constexpr EnumText<CarModelObtainMethodEnum> KEYS[] = {
      {CarModelObtainMethodEnum::EXPLORE, "function_explore"},
      {CarModelObtainMethodEnum::BANK_BUY, "car_model_obtain_method_bank_buy"},
      {CarModelObtainMethodEnum::HARASS_GUEST, "car_model_obtain_method_harass_guest"},
      {CarModelObtainMethodEnum::SIGN_IN, "car_model_obtain_method_sign_in"},
      {CarModelObtainMethodEnum::WX_OFFICIAL_ACCOUNT_SUBSCRIPT,
       "car_model_obtain_method_sub_wx_official_account"},
      {CarModelObtainMethodEnum::SPRING_FESTIVAL_SIGN_IN, "car_model_obtain_method_spring_festival_sign_in"},
  };
  return TextOf(KEYS, method, "method");
}

}  // namespace Tamber
