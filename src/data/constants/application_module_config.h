#pragma once

#include "data/enums/application_enums.h"
#include "data/settings.h"
#include "engine/platform/application.h"  // which must be there before the environment is found out
#include "framework/environment_enum.h"

namespace Tamber {

struct ApplicationModuleConfig {
  static constexpr bool ANTI_ADDICTION_ENABLE = false;  // the gate at the start
  static constexpr bool AGE_TIPS_ENABLE = false;
  static constexpr int YEAR_TIPS_NUM = 4;
  static constexpr bool GAME_ADVICE_TIPS_ENABLE = false;
  static inline EnvironmentEnum CUR_ENVIRONMENT = EnvironmentEnumUtil::GetEnvironment();  // changed by tests
  // Whether the game has developer tools, cheats and a log.
  static bool IsForDevelopers() { return CUR_ENVIRONMENT != EnvironmentEnum::PROD; }
  static inline const std::string& CHANNEL = settings.channel;
  static inline const std::string& OTHER_GAME_IOS_APP_URL = settings.otherGameIosUrl;
  static inline const std::string& OTHER_GAME_ANDROID_APP_URL = settings.otherGameAndroidUrl;
};

struct ServerModuleConfig {
  static inline const std::string& COMMON_SERVER_DOMAIN = settings.serverDomain;
  static inline const std::string& COMMON_SERVER_APP_ID = settings.serverAppId;
  static inline const std::string& COMMON_SERVER_APP_SECRET = settings.serverAppSecret;
  static inline const std::string& REPORT_SERVER_DOMAIN = settings.reportDomain;
};

// The splash advertisement, as the native side keeps it.
struct AdControlModuleConfig {
  static constexpr const char* SPLASH_AD_CONFIG_NATIVE_STORAGE_KEY = "SplashAdConfig";
};

}  // namespace Tamber
