#include "windows/user/feed_back_window.h"

#include "data/constants/user_module_config.h"
#include "engine/platform/clipboard.h"
#include "services/user_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void FeedBackWindow::OnStart() {
  weChatNumber->SetText(UserModuleConfig::DEFAULT_FEEDBACK_WECHAT);
  contactUs->SetActive(UserSvr::INSTANCE->GetLanguage() == LanguageEnum::CHINESE_SIMPLIFIED);
}

void FeedBackWindow::CopyBtnClick() {
  CopyToClipboard(UserModuleConfig::DEFAULT_FEEDBACK_WECHAT);
  WindowMgr::instance->ShowNormalToast("window_user_copied", true);
}

}  // namespace Tamber
