/*
 * Finds the name of a game function and tells the player where a locked one opens. The calls build
 * on each other: a number is cast to the member, the member gives a key from NAME_KEYS, and
 * LocalizationMgr turns the key into text. ShowFunctionLock puts that text into its message, so it
 * too depends on the function having a row.
 */
#include "data/enums/function_type_enum.h"

#include "data/enums/enum_texts.h"
#include "data/tables/scene_config.h"
#include "framework/localization_mgr.h"

namespace Tamber {

namespace {

// Listed rather than built from the member's name, as the keys follow no single pattern: STORY has
// "story_friend_circle".
constexpr EnumText<FunctionTypeEnum> NAME_KEYS[] = {
    {FunctionTypeEnum::TABLE, "function_table"},
    {FunctionTypeEnum::SMALL_DISH, "function_small_dish"},
    {FunctionTypeEnum::CHEF, "function_chef"},
    {FunctionTypeEnum::WAITER, "function_waiter"},
    {FunctionTypeEnum::GUEST, "function_guest"},
    {FunctionTypeEnum::HOT_SELLING, "function_hot_sell"},
    {FunctionTypeEnum::TASK_ACHIEVEMENT, "function_achievement"},
    {FunctionTypeEnum::SIGN_IN, "function_sign_in"},
    {FunctionTypeEnum::LUCKY_BAG, "function_lucky_bag"},
    {FunctionTypeEnum::OFFLINE_EARNING, "function_offline_earnings"},
    {FunctionTypeEnum::LARGE_DEMAND_GUEST, "function_big_stmochking"},
    {FunctionTypeEnum::FEATURE_DISH, "function_feature_dish"},
    {FunctionTypeEnum::PRAISE_BOX, "function_praise_box"},
    {FunctionTypeEnum::EXPLORE, "function_explore"},
    {FunctionTypeEnum::STORY, "story_friend_circle"},
    {FunctionTypeEnum::TEST_DRIVE, "function_test_drive"},
    {FunctionTypeEnum::AFTER_SELL, "function_after_sell"},
    {FunctionTypeEnum::REPUTATION, "function_reputation"},
    {FunctionTypeEnum::RIGHT_PROTECTION_GUEST, "function_right_protection_guest"},
    {FunctionTypeEnum::CAR_MODEL, "function_car_model"},
    {FunctionTypeEnum::DOUBLE_EARNING_BUFF, "function_double_earning"},
    {FunctionTypeEnum::HARASS_GUEST, "function_harass_guest"},
    {FunctionTypeEnum::SECRETARY, "function_secretary"},
    {FunctionTypeEnum::RACING_CAR, "function_racing_car"},
};

}  // namespace

// The cast checks nothing; a number without a row only fails in the lookup.
std::string FunctionTypeHelper::GetFunctionNameKey(int functionId) {
  return GetFunctionNameKey(static_cast<FunctionTypeEnum>(functionId));
}

// Throws std::invalid_argument for a function without a row, and so do the methods that call it.
std::string FunctionTypeHelper::GetFunctionNameKey(FunctionTypeEnum functionTypeEnum) {
  return TextOf(NAME_KEYS, functionTypeEnum, "functionTypeEnum");
}

std::string FunctionTypeHelper::GetFunctionName(int functionId) {
  return GetFunctionName(static_cast<FunctionTypeEnum>(functionId));
}

std::string FunctionTypeHelper::GetFunctionName(FunctionTypeEnum functionTypeEnum) {
  return LocalizationMgr::INSTANCE->GetLocalizationText(GetFunctionNameKey(functionTypeEnum));
}

void FunctionTypeHelper::ShowFunctionLock(FunctionTypeEnum functionTypeEnum) {
  const SceneConfig* scene =
      SceneConfigAccessor::INSTANCE->GetUnlockFunctionLowestLevelSceneConfig(functionTypeEnum);
  // When no showroom opens the function, the message carries 0 as its number. A function without a
  // name throws before the toast is shown.
  ShowToast(LocalizationMgr::INSTANCE->Format("tips_function_unlock", GetFunctionName(functionTypeEnum),
                                              scene ? scene->id : 0));
}

}  // namespace Tamber
