#pragma once

#include <algorithm>
#include <map>

#include "engine/types/fields.h"
#include "framework/names.h"

namespace Tamber {

// The display stands of one showroom.
struct TableAttributeData {
  int sceneId = 0;
  std::map<int, bool> unlockDict;  // by table id
  FIELDS(TableAttributeData, sceneId, unlockDict)

  int GetUnlockNumber() const {
    return static_cast<int>(std::ranges::count(unlockDict, true, &std::pair<const int, bool>::second));
  }
  bool CheckIsUnlock(int checkTableId) const {
    const auto found = unlockDict.find(checkTableId);
    return found != unlockDict.end() && found->second;
  }
};

struct TableTotalData {
  std::map<int, TableAttributeData> tableAttributeDataDict;  // by showroom
  FIELDS(TableTotalData, tableAttributeDataDict)
};

}  // namespace Tamber
