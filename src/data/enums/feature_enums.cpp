#include "data/enums/feature_enums.h"

#include "data/enums/enum_texts.h"

namespace Tamber::inline Enum {

std::string SkeletonNameHelper::GetArmatureName(SkeletonArmatureNameEnum type) {
  static constexpr EnumText<SkeletonArmatureNameEnum> NAMES[] = {
      {SkeletonArmatureNameEnum::HOT_SELL_FEVER, "HotSellFever"},
      {SkeletonArmatureNameEnum::EXPLORE, "explore"},
  };
  return TextOf(NAMES, type, "type");
}

}  // namespace Tamber::inline Enum
