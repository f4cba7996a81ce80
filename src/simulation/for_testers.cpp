#include "data/constants/application_module_config.h"

namespace {

// Tests and measurements read the log and use cheats, which a game for players doesn't have.
[[maybe_unused]] const auto environment = Tamber::ApplicationModuleConfig::CUR_ENVIRONMENT =
    Tamber::EnvironmentEnum::TEST;

}  // namespace
