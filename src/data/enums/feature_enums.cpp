/*
 * Names the armatures, plain or with the language at the end; the second form builds on the first.
 */
#include "data/enums/feature_enums.h"

#include "data/enums/enum_texts.h"
#include "framework/localization_mgr.h"

namespace Tamber {

std::string SkeletonNameHelper::GetArmatureName(SkeletonArmatureNameEnum type) {
  static constexpr EnumText<SkeletonArmatureNameEnum> NAMES[] = {
      {SkeletonArmatureNameEnum::HOT_SELL_FEVER, "HotSellFever"},
      {SkeletonArmatureNameEnum::EXPLORE, "explore"},
  };
  return TextOf(NAMES, type, "type");
}

std::string SkeletonNameHelper::GetArmatureNameWithLanguage(SkeletonArmatureNameEnum type,
                                                            LanguageEnum language) {
  // Has to come before the name is built, or UNKNOWN would end up in it. LocalizationMgr is only
  // asked in this case.
  if (language == LanguageEnum::UNKNOWN) language = LocalizationMgr::INSTANCE->CurLanguageEnum();
  return GetArmatureName(type) + "_" + LanguageEnumUtil::GetString(language);
}

}  // namespace Tamber
