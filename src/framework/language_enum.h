#pragma once

#include <string>
#include <vector>

#include "engine/types/fields.h"
#include "framework/names.h"

namespace Quillon {

// The numbers stand in saved records.
ENUMERATION(LanguageEnum, UNKNOWN = -1, CHINESE_SIMPLIFIED, CHINESE_TRADITIONAL, ENGLISH, JAPANESE = 5,
            KOREAN)

class LanguageEnumUtil {
 public:
  static const std::vector<LanguageEnum> VALID_LANGUAGE_LIST;  // those that the game speaks

  static std::string GetString(LanguageEnum language);  // zh_CN; throws std::out_of_range for UNKNOWN
  static bool IsValidLanguage(LanguageEnum language);
  static LanguageEnum GetValidLanguage(LanguageEnum language);  // itself, or traditional Chinese
  static LanguageEnum GetSystemLanguage();                      // of the device, made valid
  static LanguageEnum ParseFromSystemLanguage(const std::string& locale);
};

}  // namespace Quillon
