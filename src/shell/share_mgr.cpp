#include "shell/share_mgr.h"

#include "app/analysis_mgr.h"
#include "app/game_views.h"
#include "app/local_storage_mgr.h"
#include "data/constants/share_module_config.h"
#include "engine/types/make_instance.h"
#include "framework/plugins/um_share_mgr.h"
#include "framework/res_config_path_config.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

constexpr Instance<ShareInfo> shareinfo;
constexpr float TOAST_SECONDS = 3;

template <class Call, class... Args>
void Run(const Call& action, const Args&... args) {
  if (action) action(args...);
}

}  // namespace

void ShareMgr::Init(const Action& complete) {
  shareMgr = UMShareMgr::GetInstance();
  complete();
}

void ShareMgr::InitShareConfig(const std::shared_ptr<ServerConfigDTO>& configDto) {
  std::shared_ptr<ShareInfo> info;
  if (configDto) {
    info = JsonUtil::ToObject<ShareInfo>(configDto->content);
    if (info) LocalStorageMgr::INSTANCE->Save(ResConfigPathConfig::SHARE_INFO, info);
    LogInfo("ShareMgr ==== > Load server share info.");
  } else {
    info = LocalStorageMgr::INSTANCE->Load<ShareInfo>(ResConfigPathConfig::SHARE_INFO);
    LogInfo("ShareMgr ==== > Load local storage share info.");
  }
  if (!info) LogInfo("ShareMgr ==== > Use default share info.");
  *shareinfo = info ? *info : ShareModuleConfig::SHARE_INFO();
}

void ShareMgr::ShareDefault(const std::string& fromPage, Action success, FailAction fail, Action cancel,
                            Vec2 originUiPos) {
  ShareUrl(fromPage, *shareinfo, std::move(success), std::move(fail), std::move(cancel), originUiPos);
}

void ShareMgr::ShareUrl(const std::string& fromPage, const ShareInfo& info, Action success, FailAction fail,
                        Action cancel, Vec2 originUiPos) {
  gameViews.selectSharePlatform(
      originUiPos,
      [=](SharePlatformEnum platform) { ShareUrl(fromPage, platform, info, success, fail, cancel); },
      [=] {
        AnalysisMgr::SendShareClickEvent(fromPage);
        AnalysisMgr::SendShareCancelEvent(fromPage);
        Run(cancel);
      });
}

void ShareMgr::ShareUrl(const std::string& fromPage, SharePlatformEnum sharePlatformEnum,
                        const ShareInfo& info, Action success, FailAction fail, Action cancel) {
  const AnalysisMgr::Data data = {{"sharePlatform", SharePlatformEnumUtil::ToShowStr(sharePlatformEnum)}};
  AnalysisMgr::SendShareClickEvent(fromPage, data);
  if (!shareMgr) Init([] {});
  shareMgr->ShareUrl(
      sharePlatformEnum, info.title, info.description, info.url,
      [=] {
        AnalysisMgr::SendShareSuccessEvent(fromPage, data);
        Run(success);
      },
      [=](const std::string& error) {
        AnalysisMgr::Data failed = data;
        failed["errMsg"] = error;
        AnalysisMgr::SendShareFailEvent(fromPage, failed);
        WindowMgr::instance->ShowNormalToast("tips_share_failed", true, TOAST_SECONDS);
        Run(fail, error);
      },
      [=] {
        AnalysisMgr::SendShareCancelEvent(fromPage, data);
        WindowMgr::instance->ShowNormalToast("tips_share_cancelled", true, TOAST_SECONDS);
        Run(cancel);
      });
}

}  // namespace Tamber
