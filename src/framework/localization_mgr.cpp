#include "framework/localization_mgr.h"

#include "engine/objects/world.h"
#include "engine/text/text.h"
#include "engine/text/word_segmenter.h"
#include "engine/text/world_text.h"
#include "engine/types/make_instance.h"
#include "engine/types/string_util.h"
#include "engine/ui/label.h"
#include "framework/config_util.h"
#include "framework/date_util.h"
#include "framework/environment_enum.h"
#include "framework/font_loader.h"
#include "framework/random_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Quillon::LocalizationMgr>;

namespace Quillon {

namespace {

// The table writes a line break as a backslash and an n.
void BreakLines(std::string& text) {
  for (std::size_t at = 0; (at = text.find("\\n", at)) != std::string::npos; ++at) text.replace(at, 2, "\n");
}

const std::string* Find(const std::unordered_map<std::string, std::string>& texts, const std::string& key) {
  const auto found = texts.find(key);
  return found != texts.end() && !found->second.empty() ? &found->second : nullptr;
}

// Of cars, people, places, and of all that the game has its own word for. One text lists further words, with spaces
// between them.
std::vector<std::string> FindNames(const std::unordered_map<std::string, std::string>& texts) {
  std::vector<std::string> names;
  if (const std::string* words = Find(texts, "common_whole_words")) {
    for (const std::string_view word : Split(*words, ' ')) names.emplace_back(word);
  }
  for (const auto& [key, text] : texts) {
    const bool isName = key.starts_with("function_") || key.find("_name_") != std::string::npos;
    if (isName) names.push_back(text);
  }
  std::erase(names, "");  // as between two spaces
  return names;
}

}  // namespace

void LocalizationMgr::Init(LanguageEnum languageEnum) {
  if (hasInit) {
    LogError("repeat init.");
    return;
  }
  languageConfigDict =
      Tamber::ConfigUtil::LoadJson<decltype(languageConfigDict)>(Tamber::ResConfigPathConfig::LANGUAGE);
  for (auto& [key, texts] : languageConfigDict) {
    for (auto& [code, text] : texts) BreakLines(text);
  }
  defaultTextDict = &TextsOf(DEFAULT_LANGUAGE);
  Switch(languageEnum);
  hasInit = true;
  DateUtil::GetText = [](const std::string& key) { return INSTANCE->GetLocalizationText(key); };
}

void LocalizationMgr::SwitchLanguage(LanguageEnum languageEnum) {
  if (languageEnum != curLanguageEnum) Switch(languageEnum);
}

void LocalizationMgr::Switch(LanguageEnum languageEnum) {
  LogInfo("switch language from:{0} to:{1}", NameOf(curLanguageEnum), NameOf(languageEnum));
  curLanguageEnum = LanguageEnumUtil::GetValidLanguage(languageEnum);
  if (curLanguageEnum != languageEnum) LogError("language:{0} is invalid", NameOf(languageEnum));
  const TextDict* formerTextDict = std::exchange(curTextDict, &TextsOf(curLanguageEnum));
  if (formerTextDict) translation = Translation(*formerTextDict, *curTextDict);
  const bool isTraditional = curLanguageEnum == LanguageEnum::CHINESE_TRADITIONAL;
  const std::string* font = FontLoader::GetFontByFontName(isTraditional ? FontName::SI_YUAN_TRADITIONAL
                                                                        : FontName::SI_YUAN_REGULAR);
  if (font) SetFont(*font);
  WordSegmenter::names = FindNames(*curTextDict);
  TranslateScreen();
  SWITCH_LANGUAGE_EVENT.Invoke();
}

// Whoever has put a text on screen needn't know of it.
void LocalizationMgr::TranslateScreen() const {
  if (!World::Exists()) return;
  const Object* everything = World::Current().Root();
  for (Label* label : everything->AllBelow<Label>(true)) label->SetText(translation(label->GetText()));
  for (WorldText* text : everything->AllBelow<WorldText>(true)) text->text = translation(text->text);
}

std::string LocalizationMgr::Translate(LanguageEnum from, const std::string& text) {
  return from == curLanguageEnum || !curTextDict ? text : Translation(TextsOf(from), *curTextDict)(text);
}

const LocalizationMgr::TextDict& LocalizationMgr::TextsOf(LanguageEnum languageEnum) {
  const auto [entry, isNew] = language2TextDict.try_emplace(languageEnum);
  if (isNew) {
    const std::string code = LanguageEnumUtil::GetString(languageEnum);
    for (const auto& [key, texts] : languageConfigDict) {
      const auto text = texts.find(code);
      if (text == texts.end()) LogWarning("key:{0}, language:{1} not exist", key, NameOf(languageEnum));
      entry->second[key] = text == texts.end() ? "" : text->second;
    }
  }
  return entry->second;
}

std::string LocalizationMgr::GetLocalizationText(const std::string& key) const {
  if (!hasInit || key.empty()) return {};
  if (const std::string* text = Find(*curTextDict, key)) return *text;
  LogWarning("key:{0} language:{1} is NOT translate", key, NameOf(curLanguageEnum));
  if (Tamber::EnvironmentEnumUtil::GetEnvironment() != Tamber::EnvironmentEnum::PROD)
    return fmt::format("[{0} 未翻译]", key);
  if (const std::string* text = Find(*defaultTextDict, key)) return *text;
  LogWarning("key:{0} language:{1} is NOT translate", key, NameOf(DEFAULT_LANGUAGE));
  return key;
}

std::string LocalizationMgr::NextWording(const std::string& key) {
  const auto name = [&](int wording) { return wording == 0 ? key : fmt::format("{}_{}", key, wording + 1); };
  int count = 1;
  while (curTextDict && curTextDict->contains(name(count))) ++count;
  if (count == 1) return key;
  const auto [latest, isFirst] = latestWordings.try_emplace(key, 0);
  latest->second = isFirst ? RandomUtil::RandomExclude(0, count) : (latest->second + 1) % count;
  return name(latest->second);
}

std::string LocalizationMgr::Fill(const std::string& key, fmt::format_args args) const {
  const std::string text = GetLocalizationText(key);
  try {
    return fmt::vformat(text, args);
  } catch (const fmt::format_error& e) {
    LogWarning("UpdateText Failed... err={0}, key={1}", e.what(), key);
    return text;
  }
}

}  // namespace Quillon
