#pragma once

#include <string>

#include "engine/types/fields.h"
#include "framework/names.h"

namespace Quillon {

// What happened to an advertisement. One may report several: SHOW, PLAY_SUCCESS, CLOSE.
ENUMERATION(AdResultEnum, LOAD_SUCCESS, LOAD_FAILED, PLAY_SUCCESS, PLAY_FAILED, SHOW, CLOSE, CLICK, SKIP,
            ILLEGAL)  // the last for an answer that can't be read

struct AdResultEnumHelper {
  static AdResultEnum ParseString(const std::string& adResult);
};

}  // namespace Quillon
