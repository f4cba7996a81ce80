/*
 * Builds the default title, description and link for sharing.
 */
#pragma once

#include "data/records/share_info.h"
#include "data/settings.h"
#include "framework/localization_mgr.h"

namespace Tamber {

struct ShareModuleConfig {
  // Unless the server knows better.
  static ShareInfo SHARE_INFO() {
    // The texts are looked up anew on each call, so the localization manager must exist by then.
    const LocalizationMgr& texts = *LocalizationMgr::INSTANCE.Get();
    return {texts.GetLocalizationText("share_title"), texts.GetLocalizationText("share_description"),
            settings.shareUrl};
  }
};

}  // namespace Tamber
