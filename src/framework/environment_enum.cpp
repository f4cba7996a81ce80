#include "framework/environment_enum.h"

#include "framework/platform.h"
#include "framework/version_util.h"

namespace Tamber {

EnvironmentEnum EnvironmentEnumUtil::GetEnvironment() {
  if (Quillon::Platform::IsEditor()) return EnvironmentEnum::DEV;
  if (Quillon::VersionUtil::IsProdVersion()) return EnvironmentEnum::PROD;
#ifdef NDEBUG
  return EnvironmentEnum::TEST;
#else
  return EnvironmentEnum::DEV;
#endif
}

}  // namespace Tamber
