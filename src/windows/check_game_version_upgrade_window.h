#pragma once

#include "app/server/server_results.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"

namespace Tamber {

// Tells that there is a newer version of the game, and where. It can't be closed when the old one won't do any
// more.
class CheckGameVersionUpgradeWindow : public WindowBase,
                                      public Takes<std::shared_ptr<LatestVersionDTO::VersionInfoDTO>> {
 public:
  Ref<LocalizationText> versionText;
  Ref<Object> closeBtn;
  COMPONENT(CheckGameVersionUpgradeWindow, WindowBase, versionText, closeBtn)
  METHODS(CheckGameVersionUpgradeWindow, Upgrade)

  void Init(std::shared_ptr<LatestVersionDTO::VersionInfoDTO> versionInfo) override;

 private:
  void Upgrade();

  LatestVersionDTO::VersionInfoDTO version;
};

}  // namespace Tamber
