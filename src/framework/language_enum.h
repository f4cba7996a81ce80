#pragma once

#include "engine/types/fields.h"

namespace Quillon::inline UI {

// The numbers stand in saved records.
ENUMERATION(LanguageEnum, UNKNOWN = -1, CHINESE_SIMPLIFIED, CHINESE_TRADITIONAL, ENGLISH, JAPANESE = 5,
            KOREAN)

}  // namespace Quillon::inline UI
