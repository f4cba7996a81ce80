#pragma once

#include "data/records/share_info.h"
#include "data/settings.h"

namespace Tamber::inline ModuleConfig {

struct ShareModuleConfig {
  // Unless the server knows better.
  static ShareInfo SHARE_INFO() {
    return {"【星河贸易】想试试卖车当首富吗？", "从一间小展厅开始，把车卖到天上去！", settings.shareUrl};
  }
};

}  // namespace Tamber::inline ModuleConfig
