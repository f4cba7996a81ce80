#pragma once

#include "app/server/server_results.h"
#include "data/records/share_info.h"
#include "engine/types/geometry.h"
#include "framework/plugins/i_share_mgr.h"

namespace Tamber {

// Lets the player tell friends about the game. Players are not offered it in this build; developers can try
// it.
class ShareMgr {
 public:
  using Action = std::function<void()>;
  using FailAction = IShareMgr::FailCallback;

  inline static Ref<IShareMgr> shareMgr;  // what does it
  static void Init(const Action& complete);
  static bool CheckSupportShare() { return false; }

  // Chooses the texts: those of the server, else those it sent earlier, else the built-in ones. `configDto`
  // may be null.
  static void InitShareConfig(const std::shared_ptr<ServerConfigDTO>& configDto);

  // The player chooses where, in a window at that place. One of the actions runs; each may be missing.
  // `fromPage` names the page that offered it.
  static void ShareDefault(const std::string& fromPage, Action success, FailAction fail, Action cancel,
                           Vec2 originUiPos);
  static void ShareUrl(const std::string& fromPage, const ShareInfo& info, Action success, FailAction fail,
                       Action cancel, Vec2 originUiPos);
  static void ShareUrl(const std::string& fromPage, SharePlatformEnum sharePlatformEnum,
                       const ShareInfo& info, Action success, FailAction fail, Action cancel);
};

}  // namespace Tamber
