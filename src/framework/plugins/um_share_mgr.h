/*
 * Implements the sharing interface as a singleton component that logs a share and stores its three
 * callbacks. Each answer method runs the callback that belongs to it. There is room for one share
 * at a time: a second ShareUrl replaces the callbacks of the first.
 */
#pragma once

#include "framework/game_obj_util.h"
#include "framework/plugins/i_share_mgr.h"

namespace Quillon {

// The native sharing, which would answer with messages to the object "UMShareMgr". This build never starts a
// share.
class UMShareMgr : public ComponentSingleton<UMShareMgr, IShareMgr> {
 public:
  using Base = ComponentSingleton<UMShareMgr, IShareMgr>;
  COMPONENT(UMShareMgr, Base)
  METHODS(UMShareMgr, OnNativeShareSuccessCallback, OnNativeShareFailCallback, OnNativeShareCancelCallback)

  void Init(const Callback& complete) override { complete(); }
  void ShareUrl(SharePlatformEnum platform, const std::string& title, const std::string& /*description*/,
                const std::string& url, Callback success, FailCallback fail, Callback cancel) override {
    LogInfo("share {0}, {1} on {2}", title, url, SharePlatformEnumUtil::ToShowStr(platform));
    shareSuccessCallback = std::move(success);
    shareFailCallback = std::move(fail);
    shareCancelCallback = std::move(cancel);
  }

  // The callback stays stored after it has run, so a repeated message would run it again.
  void OnNativeShareSuccessCallback() override { Run(shareSuccessCallback); }
  void OnNativeShareFailCallback(const std::string& paramsStr) override { Run(shareFailCallback, paramsStr); }
  void OnNativeShareCancelCallback() override { Run(shareCancelCallback); }

 private:
  // Takes the callback by value, so that it may itself call ShareUrl and replace the stored one
  // while the copy is still running. An unset callback is skipped.
  template <class Call, class... Args>
  static void Run(Call callback, const Args&... args) {
    if (callback) callback(args...);
  }
  Callback shareSuccessCallback, shareCancelCallback;
  FailCallback shareFailCallback;
};

}  // namespace Quillon
