#pragma once

#include "engine/types/fields.h"

namespace Tamber {

// Whom a build is for: everybody, testers or developers.
ENUMERATION(EnvironmentEnum, PROD, TEST, DEV)

struct EnvironmentEnumUtil {
  static EnvironmentEnum GetEnvironment();  // of the running program
};

}  // namespace Tamber
