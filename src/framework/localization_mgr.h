#pragma once

#include <fmt/format.h>

#include <map>
#include <string>
#include <unordered_map>

#include "engine/types/global_event.h"
#include "engine/types/instance.h"
#include "engine/types/multicast_event.h"
#include "framework/language_enum.h"
#include "framework/translation.h"

namespace Quillon {

// Every text that the player sees, by its key.
class LocalizationMgr {
 public:
  static constexpr Instance<LocalizationMgr> INSTANCE{};
  static constexpr LanguageEnum DEFAULT_LANGUAGE = LanguageEnum::CHINESE_TRADITIONAL;
  static inline GlobalEvent<MulticastEvent<>> SWITCH_LANGUAGE_EVENT;

  void Init(LanguageEnum languageEnum);  // until then all texts are empty
  // Translates all that is on screen, then raises the event for those who keep more than texts.
  void SwitchLanguage(LanguageEnum languageEnum);
  // What was put together in the former language.
  std::string ToCurrentLanguage(const std::string& text) const { return translation(text); }
  std::string Translate(LanguageEnum from, const std::string& text);
  LanguageEnum CurLanguageEnum() const { return curLanguageEnum; }

  // A text that is missing is marked as such for developers; players see the default language or the key.
  std::string GetLocalizationText(const std::string& key) const;
  // The text with its placeholders {0}, {1} ... filled; as it stands, with a warning, when that can't be.
  template <class... Args>
  std::string Format(const std::string& key, const Args&... args) const {
    return Fill(key, fmt::make_format_args(args...));
  }

  // Of the texts "key", "key_2", "key_3" ... another one each time, for what is said often.
  std::string NextWording(const std::string& key);

  std::string GetHourText() const { return GetLocalizationText("common_hour"); }
  std::string GetMinuteText() const { return GetLocalizationText("common_minute"); }
  std::string GetSecondText() const { return GetLocalizationText("common_second"); }

 private:
  using TextDict = Translation::Texts;

  void Switch(LanguageEnum languageEnum);
  void TranslateScreen() const;
  const TextDict& TextsOf(LanguageEnum languageEnum);  // made on first use
  std::string Fill(const std::string& key, fmt::format_args args) const;

  std::map<std::string, std::map<std::string, std::string>> languageConfigDict;  // by key and language code
  std::map<LanguageEnum, TextDict> language2TextDict;
  LanguageEnum curLanguageEnum = LanguageEnum::CHINESE_SIMPLIFIED;
  const TextDict* curTextDict = nullptr;
  const TextDict* defaultTextDict = nullptr;
  Translation translation;  // from the former language
  std::map<std::string, int> latestWordings;
  bool hasInit = false;
};

}  // namespace Quillon
