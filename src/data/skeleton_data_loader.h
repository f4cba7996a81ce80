#pragma once

#include <map>
#include <string>
#include <vector>

#include "framework/language_enum.h"
#include "framework/names.h"

namespace engine {
struct ArmatureSet;
}

namespace Tamber {

// The armature files that exist once for each language.
struct SkeletonLanguageConfigList {
  LanguageEnum language = LanguageEnum::UNKNOWN;
  std::vector<std::string> dataSetList;
  FIELDS(SkeletonLanguageConfigList, language, dataSetList)
};

// Makes all figures of the game known, before the first one is built. Its lists are the resource at PATH.
class SkeletonDataLoader {
 public:
  static constexpr const char* PATH = "armatures/loader";

  std::vector<std::string> dataSetList;
  std::vector<SkeletonLanguageConfigList> languageDataSetList;
  FIELDS(SkeletonDataLoader, dataSetList, languageDataSetList)

  std::map<LanguageEnum, std::vector<const ArmatureSet*>> loadedDataByLanguage;
  static inline LanguageEnum curLanguage = LanguageEnum::UNKNOWN;  // whose sets are loaded

  void LoadAllData();
  // The sets of the player's language, unless they are the latest that were loaded.
  void LoadByLanguage(bool unlockOld);
  // Only writes a log line: what is loaded stays.
  void UnLoadByLanguage(LanguageEnum language);
  void UnloadAll() { UnLoadByLanguage(curLanguage); }

  const std::vector<std::string>* GetDataSetListByLanguage(LanguageEnum language) const;
  void AddToLanguageList(LanguageEnum language, const ArmatureSet* data);
};

}  // namespace Tamber
