/*
 * Gives car categories their language keys and matches them to the attribute that raises their
 * profit. Both conversions log an unknown category and fall back to the normal one, so callers get
 * a usable value either way.
 */
#include "data/enums/showroom_enums.h"

#include "data/enums/enum_texts.h"
#include "engine/platform/log.h"

namespace Tamber {

// NORMAL is left out on purpose: loops over this list see featured cars only.
const std::vector<DishCategoryEnum> DishCategoryEnumHelper::FEATURE_DISH_CATEGORY_ENUM_LIST = {
    DishCategoryEnum::A, DishCategoryEnum::B, DishCategoryEnum::C, DishCategoryEnum::D};

std::string DishCategoryEnumHelper::GetDishCategoryName(DishCategoryEnum dishCategory) {
  static constexpr EnumText<DishCategoryEnum> NAMES[] = {
      {DishCategoryEnum::NORMAL, "common_normal_dish"},
      {DishCategoryEnum::A, "feature_dish_category_tkesx"},
      {DishCategoryEnum::B, "feature_dish_category_snjs"},
      {DishCategoryEnum::C, "feature_dish_category_bxgh"},
      {DishCategoryEnum::D, "feature_dish_category_jydf"},
  };
  if (const auto* name = FindBy(NAMES, &EnumText<DishCategoryEnum>::first, dishCategory)) return name->second;
  LogError("error dishCategory, {0}!!!", static_cast<int>(dishCategory));
  // The fallback is the first row, so NORMAL has to stay at the top of the table.
  return NAMES[0].second;
}

AttributeIdEnum DishCategoryEnumHelper::TransDishCategoryEnumToAttributeIdEnum(
    DishCategoryEnum dishCategory) {
  // The cast relies on both enumerations numbering these five members alike, 0 to 4: C is 3, and
  // so is C_FEATURE_DISH_PROFIT. Reordering either one would silently mix up the profits.
  if (dishCategory >= DishCategoryEnum::NORMAL && dishCategory <= DishCategoryEnum::D) {
    return static_cast<AttributeIdEnum>(dishCategory);
  }
  LogError("不支持转换的菜品类型：{0}", static_cast<int>(dishCategory));
  return AttributeIdEnum::NORMAL_DISH_PROFIT;
}

}  // namespace Tamber
