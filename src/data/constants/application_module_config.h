#pragma once

#include "data/enums/application_enums.h"
#include "data/settings.h"
#include "engine/platform/application.h"  // which must be there before the environment is found out
#include "framework/environment_enum.h"
#include "framework/static_type.h"

namespace Tamber {

struct ApplicationModuleConfig {
  static constexpr int GAME_FRAME_RATE = 60;         // frames a second
  static inline bool ANTI_ADDICTION_ENABLE = false;  // the gate at the start
  static inline bool AGE_TIPS_ENABLE = false;        // on the loading page, like the advice below
  static constexpr int YEAR_TIPS_NUM = 4;            // the age in it
  static inline bool GAME_ADVICE_TIPS_ENABLE = false;
  static inline EnvironmentEnum CUR_ENVIRONMENT = EnvironmentEnumUtil::GetEnvironment();  // changed by tests
  // Whether the game has developer tools, cheats and a log.
  static bool IsForDevelopers() { return CUR_ENVIRONMENT != EnvironmentEnum::PROD; }
  static inline bool looksAsForPlayers = false;  // tests and play scripts use cheats without their button
  static inline auto GAME_VERSION_UPGRADE_TYPE = GameVersionUpgradeTypeEnum::IN_APP_DOWNLOAD;
  static constexpr const char* APP_NAME_KEY = "app_name_vorel";  // the game's name
  static constexpr int REWARD_VALUE_VALID_DIGIT = 3;             // digits of reward amounts
  static inline const std::string& CHANNEL = settings.channel;
  static inline const std::string& CHANNEL_SHOW = settings.channel;  // the one that players see
  static inline const std::string& APPLE_STORE_APP_ID = settings.appleStoreAppId;
  static inline const std::string& GAME_PLATFORM_URL = settings.gamePlatformUrl;
  static inline const std::string& OTHER_GAME_IOS_APP_URL = settings.otherGameIosUrl;
  static inline const std::string& OTHER_GAME_ANDROID_APP_URL = settings.otherGameAndroidUrl;
  STATIC_TYPE(ApplicationModuleConfig, ANTI_ADDICTION_ENABLE, AGE_TIPS_ENABLE, GAME_ADVICE_TIPS_ENABLE,
              CUR_ENVIRONMENT, GAME_VERSION_UPGRADE_TYPE)
};

struct IOSConfig {
  static constexpr const char* KEY_CHAIN_GROUP = "showroom";  // the identifier of the application
};

struct ServerModuleConfig {
  static inline const std::string& COMMON_SERVER_DOMAIN = settings.serverDomain;
  static inline const std::string& COMMON_SERVER_APP_ID = settings.serverAppId;
  static inline const std::string& COMMON_SERVER_APP_SECRET = settings.serverAppSecret;
  static inline const std::string& REPORT_SERVER_DOMAIN = settings.reportDomain;
};

struct SvrModuleConfig {
  static constexpr int SVR_SAVE_SPACE_FRAME = 2;  // fixed steps from one service's turn to save to the next
};

// The splash advertisement, as the native side keeps it.
struct AdControlModuleConfig {
  static constexpr const char* SPLASH_AD_CONFIG_NATIVE_STORAGE_KEY = "SplashAdConfig";
  static constexpr bool SPLASH_AD_DEFAULT_CAN_SHOW = false;
  static constexpr std::int64_t SPLASH_AD_DEFAULT_SHOW_INTERVAL = 0;
};

}  // namespace Tamber
