#include "framework/language_enum.h"

#include <algorithm>
#include <stdexcept>

#include "engine/platform/application.h"
#include "engine/platform/log.h"

namespace Quillon {

const std::vector<LanguageEnum> LanguageEnumUtil::VALID_LANGUAGE_LIST = {LanguageEnum::CHINESE_SIMPLIFIED,
                                                                         LanguageEnum::CHINESE_TRADITIONAL};

std::string LanguageEnumUtil::GetString(LanguageEnum language) {
  switch (language) {
    case LanguageEnum::CHINESE_SIMPLIFIED:
      return "zh_CN";
    case LanguageEnum::CHINESE_TRADITIONAL:
      return "zh_TW";
    case LanguageEnum::ENGLISH:
      return "en";
    case LanguageEnum::JAPANESE:
      return "jp";
    case LanguageEnum::KOREAN:
      return "ko";
    case LanguageEnum::UNKNOWN:
      break;
  }
  throw std::out_of_range("language: " + NameOf(language));
}

bool LanguageEnumUtil::IsValidLanguage(LanguageEnum language) {
  return std::ranges::find(VALID_LANGUAGE_LIST, language) != VALID_LANGUAGE_LIST.end();
}

LanguageEnum LanguageEnumUtil::GetValidLanguage(LanguageEnum language) {
  return IsValidLanguage(language) ? language : LanguageEnum::CHINESE_TRADITIONAL;
}

LanguageEnum LanguageEnumUtil::GetSystemLanguage() {
  LogInfo("systemLanguage:{0}", application.language);
  const LanguageEnum language = ParseFromSystemLanguage(application.language);
  LogInfo("parseLanguage:{0}", NameOf(language));
  return GetValidLanguage(language);
}

LanguageEnum LanguageEnumUtil::ParseFromSystemLanguage(const std::string& locale) {
  for (const char* traditional : {"zh_TW", "zh_HK", "zh_MO"}) {
    if (locale.starts_with(traditional)) return LanguageEnum::CHINESE_TRADITIONAL;
  }
  if (locale.starts_with("zh")) return LanguageEnum::CHINESE_SIMPLIFIED;
  if (locale.starts_with("en")) return LanguageEnum::ENGLISH;
  if (locale.starts_with("ja")) return LanguageEnum::JAPANESE;
  if (locale.starts_with("ko")) return LanguageEnum::KOREAN;
  return LanguageEnum::UNKNOWN;
}

}  // namespace Quillon
