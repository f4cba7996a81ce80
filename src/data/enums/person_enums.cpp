/*
 * Turns the outcome of calling a rich guest into the text of a toast, in the player's language.
 */
#include "data/enums/person_enums.h"

#include "engine/platform/log.h"
#include "framework/localization_mgr.h"

namespace Tamber {

std::string BigStomachKingGenResultEnumUtil::GetShowStr(BigStomachKingGenResultEnum resultEnum) {
  const LocalizationMgr& texts = *LocalizationMgr::INSTANCE.Get();
  switch (resultEnum) {
    case BigStomachKingGenResultEnum::SUCCESS:
      return texts.GetLocalizationText("king_buy_success");
    case BigStomachKingGenResultEnum::FAIL_NO_AD:
      return texts.GetLocalizationText("king_buy_fail_no_ad");
    case BigStomachKingGenResultEnum::FAIL_ALREADY_HAS:
      return texts.GetLocalizationText("king_buy_fail_already_has");
    // Takes the outcomes without a text of their own, 1002, 1003 and 1005; the number goes into
    // both the log and the toast, so a new member lands here until it gets a case.
    default:
      const int number = static_cast<int>(resultEnum);
      LogError("生成大土豪失败.{0}", number);
      return texts.Format("king_buy_fail_resting", number);
  }
}

}  // namespace Tamber
