#pragma once

#include "framework/game_obj_util.h"
#include "framework/plugins/share_platform_enum.h"

namespace Quillon {

// The native sharing, which would answer with messages to the object "UMShareMgr". This build never starts a
// share.
class UMShareMgr : public ComponentSingleton<UMShareMgr> {
 public:
  using Callback = std::function<void()>;
  using FailCallback = std::function<void(const std::string& error)>;

  COMPONENT(UMShareMgr, ComponentSingleton<UMShareMgr>)
  METHODS(UMShareMgr, OnNativeShareSuccessCallback, OnNativeShareFailCallback, OnNativeShareCancelCallback)

  void ShareUrl(SharePlatformEnum platform, const std::string& title, const std::string& /*description*/,
                const std::string& url, Callback success, FailCallback fail, Callback cancel) {
    LogInfo("share {0}, {1} on {2}", title, url, SharePlatformEnumUtil::ToShowStr(platform));
    shareSuccessCallback = std::move(success);
    shareFailCallback = std::move(fail);
    shareCancelCallback = std::move(cancel);
  }

  void OnNativeShareSuccessCallback() { Run(shareSuccessCallback); }
  void OnNativeShareFailCallback(const std::string& paramsStr) { Run(shareFailCallback, paramsStr); }
  void OnNativeShareCancelCallback() { Run(shareCancelCallback); }

 private:
  template <class Call, class... Args>
  static void Run(Call callback, const Args&... args) {
    if (callback) callback(args...);
  }
  Callback shareSuccessCallback, shareCancelCallback;
  FailCallback shareFailCallback;
};

}  // namespace Quillon
