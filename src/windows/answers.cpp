#include "app/game_views.h"
#include "shell/window_mgr.h"
#include "windows/finish_game_window.h"
#include "windows/offline_earning_window.h"
#include "windows/scene_unlock/store_scene_unlock_mgr.h"
#include "windows/share_select_platform_window.h"

namespace Tamber {

namespace {

const Answers answers([](GameViews& views) {
  views.offerOfflineEarning = OfflineEarningWindow::Offer;
  views.selectSharePlatform = [](Vec2 place, const auto& select, const auto& cancel) {
    WindowMgr::instance->Show<ShareSelectPlatformWindow>(1)->Init(place, select, cancel);
  };
  views.isOpeningShowroom = [] {
    return StoreSceneUnlockMgr::instance && StoreSceneUnlockMgr::instance->IsArriving();
  };
  views.tryFinishGame = FinishGameWindow::TryShow;
});

}  // namespace

}  // namespace Tamber
