#include "data/enums/person_enums.h"

#include "engine/platform/log.h"

namespace Tamber::inline Enum {

std::string BigStomachKingGenResultEnumUtil::GetShowStr(BigStomachKingGenResultEnum resultEnum) {
  switch (resultEnum) {
    case BigStomachKingGenResultEnum::SUCCESS:
      return "购买成功";
    case BigStomachKingGenResultEnum::FAIL_NO_AD:
      return "已到达今日广告次数限制，请明天再试！";
    case BigStomachKingGenResultEnum::FAIL_ALREADY_HAS:
      return "大土豪正在您的店铺消费，请稍后再试！";
    default:
      const int number = static_cast<int>(resultEnum);
      LogError("生成大土豪失败.{0}", number);
      return fmt::format("大土豪正在休息，请稍后再试！({0})", number);
  }
}

}  // namespace Tamber::inline Enum
