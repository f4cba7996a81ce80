#include "data/constants/application_module_config.h"

namespace {

using Config = Tamber::ApplicationModuleConfig;

// Tests and measurements read the log and use cheats, which a game for players doesn't have.
[[maybe_unused]] const auto environment = Config::CUR_ENVIRONMENT = Tamber::EnvironmentEnum::TEST;
[[maybe_unused]] const bool looksAsForPlayers = Config::looksAsForPlayers = true;

}  // namespace
