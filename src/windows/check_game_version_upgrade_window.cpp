#include "windows/check_game_version_upgrade_window.h"

#include "data/constants/application_module_config.h"
#include "framework/plugins/quillon_sdk_native_bridge.h"

namespace Tamber {

void CheckGameVersionUpgradeWindow::Init(std::shared_ptr<LatestVersionDTO::VersionInfoDTO> versionInfo) {
  if (versionInfo) version = *versionInfo;
  versionText->SetKeyWithNonLocalizationParam("version_upgrade_text", {version.versionStr});
  closeBtn->SetActive(!version.forceUpdate);
}

void CheckGameVersionUpgradeWindow::Upgrade() {
  using Config = ApplicationModuleConfig;
  switch (Config::GAME_VERSION_UPGRADE_TYPE) {
    case GameVersionUpgradeTypeEnum::APPLE_APP_STORE:
      QuillonSdkNativeBridge::ToAppStore(Config::APPLE_STORE_APP_ID);
      break;
    case GameVersionUpgradeTypeEnum::BROWSER_DOWNLOAD:
      QuillonSdkNativeBridge::OpenUrlInBrowser(Config::GAME_PLATFORM_URL);
      break;
    default:  // a desktop has no installer that a game could call
      QuillonSdkNativeBridge::OpenUrlInBrowser(version.downloadUrl);
  }
  if (!version.forceUpdate) Close();
}

}  // namespace Tamber
