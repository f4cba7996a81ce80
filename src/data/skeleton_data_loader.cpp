#include "data/skeleton_data_loader.h"

#include <algorithm>

#include "engine/armature/figure.h"
#include "engine/platform/log.h"
#include "framework/localization_mgr.h"

namespace Tamber {

void SkeletonDataLoader::LoadAllData() {
  for (const std::string& path : dataSetList) {
    if (!path.empty()) LoadArmatures(path);
  }
  LoadByLanguage(true);
}

void SkeletonDataLoader::LoadByLanguage(bool unlockOld) {
  const LanguageEnum language = LocalizationMgr::INSTANCE->CurLanguageEnum();
  if (language == curLanguage) return;
  if (unlockOld) UnLoadByLanguage(curLanguage);
  curLanguage = language;
  LogInfo("LoadByLanguage:{0}", NameOf(language));
  const std::vector<std::string>* paths = GetDataSetListByLanguage(language);
  if (!paths) return;
  for (const std::string& path : *paths) {
    if (!path.empty()) AddToLanguageList(language, LoadArmatures(path));
  }
}

void SkeletonDataLoader::UnLoadByLanguage(LanguageEnum language) {
  LogInfo("UnLoadByLanguage:{0}", NameOf(language));
}

const std::vector<std::string>* SkeletonDataLoader::GetDataSetListByLanguage(LanguageEnum language) const {
  auto found = std::ranges::find(languageDataSetList, language, &SkeletonLanguageConfigList::language);
  return found == languageDataSetList.end() ? nullptr : &found->dataSetList;
}

void SkeletonDataLoader::AddToLanguageList(LanguageEnum language, const ArmatureSet* data) {
  if (!data) return;
  std::vector<const ArmatureSet*>& list = loadedDataByLanguage[language];
  if (!std::ranges::count(list, data)) list.push_back(data);
}

}  // namespace Tamber
